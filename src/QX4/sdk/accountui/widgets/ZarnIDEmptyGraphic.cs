namespace Zarn.ZarnID;

/// <summary>Takes taps and shows nothing.</summary>
public class ZarnIDEmptyGraphic : HitArea;
