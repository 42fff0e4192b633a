using Zarn.GameFramework;

namespace Zarn;

/// <summary>The advertisements that a build may show.</summary>
public class AdParams : DataAsset
{
    [Stored] public bool EnableAd = true;
    [Stored] public TapjoyParam TapjoyParam = new();
    [Stored] public AdColonyParam AdColonyParam = new();

    /// <summary>Those of the running build; null when the package lacks them, which is logged.</summary>
    public static AdParams? GetParams() => Loader.ScriptableConfigLoader<AdParams>(
        GameConfigExtensions.IsAdmobChannel() ? "AdParams_Admob"
        : GameConfig.Region == ServerRegion.China ? "AdParams_China"
        : "AdParams_Global");
}
