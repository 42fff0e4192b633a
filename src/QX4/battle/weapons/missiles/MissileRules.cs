namespace Zarn;

/// <summary>The formulas for missiles. Distances are in metres, angles in degrees.</summary>
public static class MissileRules
{
    /// <summary>Seconds before a player's missile starts to steer, which is sooner for close targets.</summary>
    /// <param name="launchDistance">The distance to the target at the launch; 0 without a target.</param>
    public static float BeginRotateTime(PlaneCommonAttrCfgData constants, float launchDistance) => launchDistance > 0
        ? Math.Clamp((launchDistance - constants.MissileFormulaParamX) / constants.MissileFormulaParamY, constants.MissileRotateMinTime, constants.MissileRotateMaxTime)
        : constants.MissileRotateMaxTime;

    /// <summary>
    /// The damage factor of a critical hit, 1.5 or 2, which is possible for missiles that were launched close to a plane and hit it from the front.
    /// </summary>
    /// <param name="probability">From 0 to 1; it widens both the distance and the angle.</param>
    /// <param name="offHeadOn">The angle between the hit and one exactly from the front.</param>
    public static float CritMultiplier(PlaneCommonAttrCfgData constants, float probability, float launchDistance, float offHeadOn)
    {
        var window = MathF.Min(constants.CritMaxDis, constants.CritBasicDis + probability * constants.CritAddDis);
        var limit = probability * 90;
        if (launchDistance >= window || offHeadOn > limit) return 1;
        return offHeadOn <= limit / 2 ? 2 : 1.5f;
    }

    /// <summary>The probability in percent that decoys distract a missile. Decoys behind the plane, as seen from the missile, are less effective.</summary>
    public static float DecoyChance(float effect, float distanceToPlane, float distanceToDecoy, float effectDistance) =>
        2 * effect * (distanceToDecoy > distanceToPlane ? distanceToPlane / effectDistance : 1);
}
