namespace Zarn.ZarnID;

/// <summary>An invisible area that receives taps.</summary>
public class ZarnIDEmptyGraphic : HitArea;
