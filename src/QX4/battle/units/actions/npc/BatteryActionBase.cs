namespace Zarn;

/// <summary>What all units with a turret do.</summary>
public abstract class BatteryActionBase : MirrorActionBase;
