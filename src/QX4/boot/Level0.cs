using System.Globalization;
using Zarn.GameFramework;

namespace Zarn;

/// <summary>The boot scene. It sets up the build's identity and starts the asset update, after which the sign-in scene is loaded.</summary>
public sealed class Level0 : MonoSingleton<Level0>
{
    protected override void Construct()
    {
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        GameLoadingBKGBinding.KeepLoadingPicture();
        var checker = ServerStateChecker.Inst;
        checker.Platform = GameConfig.Platform.ToString();
        checker.ChannelId = GameConfig.ChannelId;
        checker.GameSymbol = GameConfig.GameSymbol;
        checker.GameVersion = GameConfig.Version;
        checker.OnServerUrlUpdate = ServerConfig.SetServerAddress;
        Log.Info($"GameConfig.Region : {GameConfig.Region}");
        Log.Info($"GameConfig.Platform : {GameConfig.Platform}");
        Log.Info($"GameConfig.ChannelId : {GameConfig.ChannelId}");
        Tweens.UseSmoothDelta = true;
        new AssetUpdateMgr(new AssetUpdateStep()).Start();
    }

    protected override void Release() { }
}
