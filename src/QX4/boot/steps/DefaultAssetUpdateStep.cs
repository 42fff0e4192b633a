namespace Zarn;

/// <summary>Guides the player through the asset update with simple dialogs.</summary>
public class DefaultAssetUpdateStep : IAssetUpdateStep
{
    const int DefaultLimitForWifi = 10 << 20;
    const int DefaultLimitForMobile = 5 << 20;

    public virtual Task<bool> PackageInitSuccess() => Task.FromResult(true);

    public virtual void CheckVersionState() { }

    public virtual Task VersionMandatoryUpdate(string? url) => Ask("提示", "有新版本下载!", "更新");

    public virtual async Task<bool> VersionOptionalUpdate(string? url) => !await Ask("提示", "有新版本下载!", "更新", "忽略");

    public virtual async Task<bool> ConnectGatewayFailed(Exception error) =>
        !await Ask("提示", $"无法连接到网关服务器,获取网关信息失败 {error.Message}", "关闭", "重试");

    public virtual Task<bool> UpdatePackageVersionFailed(string error) => Ask("提示", "更新资源版本失败,请重试! ", "重试");

    public virtual void UpdatePackageManifest(string version) { }

    public virtual Task<bool> UpdatePackageManifestFailed(string error) => Ask("提示", "更新资源清单失败,请重试!", "重试");

    public virtual async Task<bool> AssetDownloadPrompt(long totalDownloadBytes)
    {
        if (!IsLarge(totalDownloadBytes)) return true;
        var text = Host.Reachability == Reachability.CarrierData
            ? "本次更新资源大小：{0}，您目前使用的是移动网络，请关注您的数据流量。"
            : "本次更新资源大小：{0}，您目前连接的是WiFi，可放心更新游戏资源";
        return !await Ask("资源更新", text.Replace("{0}", GetShownSize(totalDownloadBytes)), "关闭", "下载");
    }

    public virtual async Task<bool> DownloadAssetFilesFailed(string error) => !await Ask("资源更新", "文件下载出现错误,请重试", "关闭", "重试");

    public virtual void DownloadProgress(long downloadBytes, long totalBytes, double downloadSpeed) { }

    /// <summary>Asks for a restart if the new version needs one. The update continues behind the dialog.</summary>
    public virtual async Task UpdatePackageManifestSuccess(string oldVersion, string newVersion)
    {
        if (await CheckRestartGame(oldVersion, newVersion)) NativeAlert.Show("提示", "游戏需要重启", "确定", () => Engine.Quit());
    }

    public virtual Task PreprocessClearPackage() => Task.CompletedTask;

    public virtual Task PostprocessClearPackage() => Task.CompletedTask;

    public virtual void AssetUpdateDone() { }

    public static string GetShownSize(double size) => size switch
    {
        > 1 << 20 => FormattableString.Invariant($"{size / (1 << 20):F2}MB"),
        > 1 << 10 => FormattableString.Invariant($"{size / (1 << 10):F2}KB"),
        _ => FormattableString.Invariant($"{size:F0}B"),
    };

    [PublicApi]
    public static T? LoadAsset<T>(string key) where T : EngineObject => Assets.Load<T>(key).Asset;

    /// <summary>Loads an asset without keeping a handle to it.</summary>
    public static Task<T?> LoadAssetAsync<T>(string key) where T : EngineObject
    {
        using var handle = Assets.Load<T>(key);
        return Task.FromResult(handle.Asset);
    }

    /// <summary>True if the package lists this version change as one that needs a restart.</summary>
    public static async Task<bool> CheckRestartGame(string oldVersion, string newVersion)
    {
        if (!Assets.Has(nameof(RestartVersionData))) return false;
        try
        {
            return (await LoadAssetAsync<RestartVersionData>(nameof(RestartVersionData))).OrNull()?.NeedRestart(oldVersion, newVersion) ?? false;
        }
        catch (Exception error) when (error is FormatException or ArgumentException or OverflowException)
        {
            Log.Exception(error); // a version without a date: nobody can tell
            return false;
        }
    }

    /// <summary>True if a download is so large for the current network that the player is asked first. Without a network it is always true.</summary>
    protected static bool IsLarge(long bytes) => Host.Reachability switch
    {
        Reachability.CarrierData => bytes >= Preferences.GetInt("AssetUpdatePromptLimitForMobile", DefaultLimitForMobile),
        Reachability.LocalNetwork => bytes >= Preferences.GetInt("AssetUpdatePromptLimitForWifi", DefaultLimitForWifi),
        _ => true,
    };

    /// <summary>Asks the player. True for the first button, and always if there is only one.</summary>
    static Task<bool> Ask(string title, string text, string positive, string? negative = null)
    {
        var answer = new TaskCompletionSource<bool>();
        if (negative == null)
            NativeAlert.Show(title, text, positive, () => answer.TrySetResult(true));
        else
            NativeAlert.Show(title, text, positive, () => answer.TrySetResult(true), negative, () => answer.TrySetResult(false));
        return answer.Task;
    }
}
