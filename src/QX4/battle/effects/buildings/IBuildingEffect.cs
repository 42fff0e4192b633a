namespace Zarn;

/// <summary>Shows the destruction of a building that is a unit.</summary>
public interface IBuildingEffect
{
    void OnBuildUnit();

    void OnDestroyUnit();

    /// <param name="hpPercent">From 0 to 1.</param>
    void OnAttackUnit(float hpPercent);
}
