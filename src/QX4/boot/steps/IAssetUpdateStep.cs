namespace Zarn;

/// <summary>Informs the player about the asset update, and asks for decisions.</summary>
public interface IAssetUpdateStep
{
    /// <summary>Called after the package on the device was opened. False ends the update.</summary>
    Task<bool> PackageInitSuccess();

    void CheckVersionState();

    /// <summary>Tells the player that a newer client is required. Completes when the player has confirmed.</summary>
    /// <param name="url">The address of the newer client.</param>
    Task VersionMandatoryUpdate(string? url);

    /// <summary>Offers a newer client. True if the player stays with this one.</summary>
    /// <inheritdoc cref="VersionMandatoryUpdate"/>
    Task<bool> VersionOptionalUpdate(string? url);

    /// <summary>Reports that the state service can't be reached. True retries, false ends the program. The other failure methods work alike.</summary>
    Task<bool> ConnectGatewayFailed(Exception error);

    Task<bool> UpdatePackageVersionFailed(string error);

    /// <summary>Called before the new version's file list is downloaded.</summary>
    void UpdatePackageManifest(string version);

    Task<bool> UpdatePackageManifestFailed(string error);

    /// <summary>Asks whether to download the update. False ends the program.</summary>
    Task<bool> AssetDownloadPrompt(long totalDownloadBytes);

    Task<bool> DownloadAssetFilesFailed(string error);

    /// <param name="downloadSpeed">Bytes a second.</param>
    void DownloadProgress(long downloadBytes, long totalBytes, double downloadSpeed);

    /// <summary>Called when the new version is in use.</summary>
    Task UpdatePackageManifestSuccess(string oldVersion, string newVersion);

    /// <summary>Called before everything that is loaded gets unloaded.</summary>
    Task PreprocessClearPackage();

    Task PostprocessClearPackage();

    void AssetUpdateDone();
}
