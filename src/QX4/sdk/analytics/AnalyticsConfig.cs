namespace GA;

/// <summary>The device data that the analytics SDK may collect. All of it is off.</summary>
[PublicApi]
public sealed record AnalyticsConfig
{
    public bool CollectImei => false;

    public bool CollectMac => false;

    public bool CollectAppList => false;

    public bool CollectLocation => false;

    public bool CollectWifi => false;
}
