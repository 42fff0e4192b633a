namespace Nexo;

/// <summary>A unit that neither moves nor fires, so it has no state stream.</summary>
public class Building : Unit
{
    protected override UnitBridge CreateBridge() => new(this, CreateMountedKeeper());
}
