namespace Zarn.ZarnID;

/// <summary>An invisible area that receives taps.</summary>
[PublicApi]
public class ZarnIDEmptyGraphic : HitArea;
