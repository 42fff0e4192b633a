using System.Globalization;

namespace Zarn;

/// <summary>Guides the player through the asset update with the game's own pages, which are scripts of the package.</summary>
public sealed class AssetUpdateStep : DefaultAssetUpdateStep
{
    const string AgreementPage = """
        require('page.PopPageAgreement')
        luaPageMgr:ShowPopPage('PopPageAgreement')
        """;

    const string AudioConfig = """
        require('core.UnitsAudioHelper')
        UnitsAudioHelper:LoadAudioConfigData()
        """;

    const string BootPages = $"""
        {AudioConfig}
        require('page.LoadingPage')
        luaPageMgr:ShowBasePage('LoadingPage')
        """;

    public override async Task<bool> PackageInitSuccess()
    {
        LunoEnvManager.Inst.Init();
        LanguageManager.Inst.LoadLanguage();
        Run(BootPages);
        ReadHangarAhead();
        if (UserAgreementMgr.IsUserAgreed) return true;

        StopLoadProgress();
        Run(AgreementPage);
        await Frames.Until(static () => UserAgreementMgr.IsUserAgreed);
        ResumeLoadProgress();
        return true;
    }

    public override void CheckVersionState() => ResumeLoadProgress("nil,'UpdateAssets',0.8");

    public override async Task VersionMandatoryUpdate(string? url)
    {
        StopLoadProgress();
        await Tell("VersionUpgradeTitle", "VersionUpgradeMsg", "Ok");
    }

    public override async Task<bool> VersionOptionalUpdate(string? url)
    {
        StopLoadProgress();
        if (await Ask("VersionUpgradeTitle", "NewVersionUpgradeMsg", "Cancel", "Ok")) return false;
        ResumeLoadProgress();
        return true;
    }

    public override Task<bool> ConnectGatewayFailed(Exception error) => Retry($"{LanguageManager.GetValue("ConnectFailed")}\n{error.Message}");

    public override Task<bool> UpdatePackageVersionFailed(string error) => Retry("UpdateFileListFailedTip");

    public override void UpdatePackageManifest(string version) => ResumeLoadProgress("nil,'UpdateAssets'");

    public override Task<bool> UpdatePackageManifestFailed(string error) => Retry("UpdateFileListFailedTip");

    public override async Task<bool> AssetDownloadPrompt(long totalDownloadBytes)
    {
        StopLoadProgress();
        if (!IsLarge(totalDownloadBytes)) return true;
        var message = Host.Reachability == Reachability.CarrierData ? "AssetUpdateMsg_CellularData" : "AssetUpdateMsg";
        return await Ask("AssetUpdateTitle", LanguageManager.GetValue(message, GetShownSize(totalDownloadBytes)), "Cancel", "Update");
    }

    public override async Task<bool> DownloadAssetFilesFailed(string error)
    {
        await Tell("Tip", "DownloadFileErrorNotice", "Retry");
        return true;
    }

    public override void DownloadProgress(long downloadBytes, long totalBytes, double downloadSpeed)
    {
        var fraction = totalBytes > 0 ? (float)downloadBytes / totalBytes : 0;
        var sizes = $"'{GetShownSize(downloadBytes)}','{GetShownSize(totalBytes)}','{GetShownSize((float)downloadSpeed)}/s'";
        try
        {
            Run($"PageCache:GetPage('LoadingPage'):SetDownloadProgress({fraction.ToString(CultureInfo.InvariantCulture)},  LanguageManager:GetValue('DownloadAssets',{sizes}))");
        }
        catch (LuaException error)
        {
            Log.Exception(error); // a broken page does not stop the download
        }
    }

    /// <summary>Called before the old package is unloaded. No script of the old version runs after this.</summary>
    public override Task PreprocessClearPackage()
    {
        Run("PageCache:Unload()");
        LunoEnvManager.Inst.Unload();
        return Task.CompletedTask;
    }

    public override Task PostprocessClearPackage()
    {
        LunoEnvManager.Inst.Init();
        LanguageManager.Inst.LoadLanguage();
        Run(AudioConfig);
        return Task.CompletedTask;
    }

    public override void AssetUpdateDone() => AssetUpdateStateNode.Guard(OpenSignIn).Forget();

    public static void StopLoadProgress() => Run("PageCache:GetPage('LoadingPage'):StopLoadProgress()");

    /// <summary>Opens the sign-in page. A version that lacks a part of it would leave the player with an empty window.</summary>
    static async Task OpenSignIn()
    {
        await Loader.LoadSceneAsync("Level1");
        await Frames.Next();
        if (PageMgr.CurrentBasePage.Exists()) return;
        if (!ScriptErrorWatch.Inst.HasError) throw new InvalidDataException("The sign-in page can't be opened.");
        ResourcePackageUtils.DefaultPackage.StartFromShippedNextTime(); // the player reads which script failed
    }

    /// <summary>Other threads read much of the hangar while the player is on the pages before it.</summary>
    static void ReadHangarAhead()
    {
        Landscape.Preload("scene_Level2");
        ParsedModels.ReadAhead("map_prefab_Hangar");
    }

    static void ResumeLoadProgress(string arguments = "") => Run($"PageCache:GetPage('LoadingPage'):ResumeLoadProgress({arguments})");

    static void Run(string script) => LunoEnvManager.Inst.Env.Run(script);

    /// <summary>Shows a message whose only button tries again, and then restarts the progress display.</summary>
    static async Task<bool> Retry(string message)
    {
        StopLoadProgress();
        await Tell("Tip", message, "Retry");
        ResumeLoadProgress("0");
        return true;
    }

    static Task Tell(string title, string message, string button)
    {
        DemandConfirmPage();
        var pressed = new TaskCompletionSource();
        ConfirmPageProxy.Show(title, message, button, () => pressed.TrySetResult(), closeable: false, cancelable: false);
        return pressed.Task;
    }

    /// <summary>Asks the player. True for the right button.</summary>
    static Task<bool> Ask(string title, string message, string left, string right)
    {
        DemandConfirmPage();
        var answer = new TaskCompletionSource<bool>();
        ConfirmPageProxy.Show(title, message, left, () => answer.TrySetResult(false), right, () => answer.TrySetResult(true), closeVisible: false, cancelable: false);
        return answer.Task;
    }

    /// <summary>Throws if scripts don't provide the page for questions. Without it the game would wait for an answer to a question that nobody sees.</summary>
    static void DemandConfirmPage()
    {
        if (ConfirmPageProxy.LuaShowMethod == null) throw new LuaException("\"ConfirmPage\" has no function \"ShowWithAll\".");
    }
}
