namespace Zarn;

/// <summary>The formulas of missiles. Distances are metres, angles degrees.</summary>
public static class MissileRules
{
    /// <summary>Seconds before a player's missile starts to steer: the nearer the target, the sooner.</summary>
    /// <param name="launchDistance">0 without a target.</param>
    public static float BeginRotateTime(PlaneCommonAttrCfgData constants, float launchDistance) => launchDistance > 0
        ? Math.Clamp((launchDistance - constants.MissileFormulaParamX) / constants.MissileFormulaParamY, constants.MissileRotateMinTime, constants.MissileRotateMaxTime)
        : constants.MissileRotateMaxTime;

    /// <summary>A missile that was launched up close and strikes a plane from the front does 1.5 or 2 times its damage.</summary>
    /// <param name="probability">From 0 to 1; it widens both the distance and the angle.</param>
    /// <param name="offHeadOn">0 for a hit exactly from the front.</param>
    public static float CritMultiplier(PlaneCommonAttrCfgData constants, float probability, float launchDistance, float offHeadOn)
    {
        var window = MathF.Min(constants.CritMaxDis, constants.CritBasicDis + probability * constants.CritAddDis);
        var limit = probability * 90;
        if (launchDistance >= window || offHeadOn > limit) return 1;
        return offHeadOn <= limit / 2 ? 2 : 1.5f;
    }

    /// <summary>Percent that a missile loses its target to decoys. Decoys that lie behind the plane, seen from the missile, do less.</summary>
    public static float DecoyChance(float effect, float distanceToPlane, float distanceToDecoy, float effectDistance) =>
        2 * effect * (distanceToDecoy > distanceToPlane ? distanceToPlane / effectDistance : 1);
}
