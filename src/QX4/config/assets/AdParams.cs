using Zarn.GameFramework;

namespace Zarn;

/// <summary>Which ads a build may show.</summary>
public class AdParams : DataAsset
{
    [Stored] public bool EnableAd = true;
    [Stored] public TapjoyParam TapjoyParam = new();
    [Stored] public AdColonyParam AdColonyParam = new();

    /// <summary>The running build's settings. Null if the package has none, which is logged.</summary>
    public static AdParams? GetParams() => Loader.ScriptableConfigLoader<AdParams>(
        GameConfigExtensions.IsAdmobChannel() ? "AdParams_Admob"
        : GameConfig.Region == ServerRegion.China ? "AdParams_China"
        : "AdParams_Global");
}
