namespace Zarn;

/// <summary>The advertising SDKs that a build contains. A desktop has none, so no advertisement is available there.</summary>
public static class AdNetworks
{
    public static IPangleSdk? Pangle { get; set; }

    public static IIronSourceSdk? IronSource { get; set; }

    public static ITapjoySdk? Tapjoy { get; set; }

    [ResetState]
    static void Reset() => (Pangle, IronSource, Tapjoy) = (null, null, null);
}
