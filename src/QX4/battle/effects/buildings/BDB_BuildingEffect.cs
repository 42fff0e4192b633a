namespace Zarn;

/// <summary>Not built yet: explosions, and a building that sinks into the ground.</summary>
public class BDB_BuildingEffect : SceneBehaviour, IBuildingEffect
{
    public void OnBuildUnit() { }

    public void OnDestroyUnit() { }

    public void OnAttackUnit(float hpPercent) { }
}
