namespace GA;

/// <summary>What the analytics SDK may collect about the device: nothing of all this.</summary>
public sealed record AnalyticsConfig
{
    public bool CollectImei => false;

    public bool CollectMac => false;

    public bool CollectAppList => false;

    public bool CollectLocation => false;

    public bool CollectWifi => false;
}
