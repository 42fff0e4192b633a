namespace Zarn;

/// <summary>Tells the player how the asset update goes, and asks what only the player can decide.</summary>
public interface IAssetUpdateStep
{
    /// <summary>The package on the device is open. False ends the update here.</summary>
    Task<bool> PackageInitSuccess();

    void CheckVersionState();

    /// <summary>Ends when the player has read that a newer client is needed.</summary>
    /// <param name="url">Where it is.</param>
    Task VersionMandatoryUpdate(string? url);

    /// <summary>True stays with this client.</summary>
    /// <inheritdoc cref="VersionMandatoryUpdate"/>
    Task<bool> VersionOptionalUpdate(string? url);

    /// <summary>True asks the state service again, false ends the program; so do the other failures.</summary>
    Task<bool> ConnectGatewayFailed(Exception error);

    Task<bool> UpdatePackageVersionFailed(string error);

    /// <summary>The list of what a version holds is about to be fetched.</summary>
    void UpdatePackageManifest(string version);

    Task<bool> UpdatePackageManifestFailed(string error);

    /// <summary>False ends the program.</summary>
    Task<bool> AssetDownloadPrompt(long totalDownloadBytes);

    Task<bool> DownloadAssetFilesFailed(string error);

    /// <param name="downloadSpeed">Bytes a second.</param>
    void DownloadProgress(long downloadBytes, long totalBytes, double downloadSpeed);

    /// <summary>The new version is in use.</summary>
    Task UpdatePackageManifestSuccess(string oldVersion, string newVersion);

    /// <summary>Everything loaded so far is about to go.</summary>
    Task PreprocessClearPackage();

    Task PostprocessClearPackage();

    void AssetUpdateDone();
}
