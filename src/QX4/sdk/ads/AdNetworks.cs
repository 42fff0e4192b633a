namespace Zarn;

/// <summary>The advertising SDKs in this build. Desktop builds have none.</summary>
public static class AdNetworks
{
    public static IPangleSdk? Pangle { get; set; }

    public static IIronSourceSdk? IronSource { get; set; }

    public static ITapjoySdk? Tapjoy { get; set; }

    [ResetState]
    static void Reset()
    {
        Pangle = null;
        IronSource = null;
        Tapjoy = null;
    }
}
