namespace Zarn;

/// <summary>A plane's attributes: its own offsets, applied to the constants that all planes share. For scripts.</summary>
public class PlaneParameter(int id, PlaneNature nature, Dictionary<ParameterType, float> attr)
{
    public int Id { get; set; } = id;

    public PlaneNature Nature { get; set; } = nature;

    public Dictionary<ParameterType, float> Attr { get; set; } = attr;

    public float GetOffsetAttrOrDefault(ParameterType pType) => Attr.GetValueOrDefault(pType);

    /// <summary>The attribute without the plane's own offset for it. Agility still increases speed and turn rate.</summary>
    [PublicApi]
    public float GetBasicAttr(ParameterType pType, PlaneCommonAttrCfgData commonAttr) => GetAttrWithOffset(pType, 0, commonAttr);

    public float GetCombineAttr(ParameterType pType, PlaneCommonAttrCfgData commonAttr) =>
        GetAttrWithOffset(pType, GetOffsetAttrOrDefault(pType), commonAttr);

    /// <summary>The attribute with an offset. Some offsets are added as points, most are relative: 0.1 means 10 % more.</summary>
    public float GetAttrWithOffset(ParameterType pType, float offsetAttr, PlaneCommonAttrCfgData commonAttr)
    {
        var agility = GetOffsetAttrOrDefault(ParameterType.agility);
        return pType switch
        {
            ParameterType.armor => commonAttr.Armor + offsetAttr,
            ParameterType.agility => commonAttr.Agility + offsetAttr,
            ParameterType.reducedDamage => commonAttr.ReducedDamage + offsetAttr,
            ParameterType.missileDamage => commonAttr.MissileDamage + offsetAttr,
            ParameterType.cannonDamage => commonAttr.CannonDamage + offsetAttr,
            ParameterType.criticalStrike => commonAttr.CriticalStrike * 0.01f + agility * 0.005f + offsetAttr,

            ParameterType.totalEnergy => (commonAttr.Agility + agility) * 2 * (1 + offsetAttr),
            ParameterType.planeSpeed => (commonAttr.PlaneSpeed + agility * commonAttr.AgilityAddSpeedParam) * (1 + offsetAttr),
            ParameterType.energyRegeneration => commonAttr.EnergyRegeneration * (1 + offsetAttr),
            ParameterType.dfmMaxTraceTime => commonAttr.DfmMaxTraceTime * (1 + offsetAttr),
            ParameterType.missileLockSpeed => commonAttr.MissileLockSpeed * (1 + offsetAttr),
            ParameterType.missileLockRange => commonAttr.MissileLockRange * (1 + offsetAttr),
            ParameterType.missileTraceAngle => commonAttr.MissileTraceAngle * (1 + offsetAttr),
            ParameterType.reloadMissileTime => commonAttr.ReloadMissileTime * (1 + offsetAttr),
            ParameterType.cannonSpeed => commonAttr.CannonSpeed * (1 + offsetAttr),
            ParameterType.cannonCoolingTime => commonAttr.CannonCoolingTime * (1 + offsetAttr),
            ParameterType.cannonRange => commonAttr.CannonRange * (1 + offsetAttr),
            ParameterType.cannonPrecision => commonAttr.CannonPrecision * (1 + offsetAttr),
            ParameterType.cannonOverheatThreshold => commonAttr.CannonOverheatThreshold * (1 + offsetAttr),

            _ => offsetAttr,
        };
    }

    public override string ToString() => $"[PlaneParameter: id={Id}, nature={Nature}, attr={Attr}]";
}
