namespace Zarn;

/// <summary>The data that the Pangle SDK may read on a phone. It gets a fixed location instead of the player's.</summary>
[PublicApi]
public sealed record PanglePrivacy
{
    public bool CanUseWifiState => true;

    public bool CanUseAppList => true;

    public bool CanUseWriteExternal => true;

    public bool CanUseAndroidId => true;

    public bool CanUseLocation => false;

    public bool CanUsePhoneState => false;

    public double Latitude => 39.4;

    public double Longitude => 115.7;

    public bool CanUseOaid => false;

    public bool LimitPersonalAds => false;

    public bool ProgrammaticRecommend => false;

    public bool ForbidCaid => false;
}
