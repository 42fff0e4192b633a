namespace Zarn;

/// <summary>The attributes of a plane.</summary>
public class PlaneProperty : UnitProperty
{
    public PlaneProperty() { }

    public PlaneProperty(string json) => PropertySet.Read(this, json);

    // Metres a second.
    [EfxAttr(EfxAttrUtils.PlaneMaxSpeed)] public float MaxSpeed { get; set; } = 280;
    [EfxAttr(EfxAttrUtils.PlaneNormalSpeed)] public float NormalSpeed { get; set; } = 200;
    [EfxAttr(EfxAttrUtils.PlaneMinSpeed)] public float MinSpeed { get; set; } = 180;

    /// <summary>Turn rate in degrees per second.</summary>
    [EfxAttr(EfxAttrUtils.Agility)] public float RotateSpeed { get; set; } = 40;

    [EfxAttr(EfxAttrUtils.TotalEnergy)] public float MaxEnergy { get; set; } = 100;
    [EfxAttr(EfxAttrUtils.EnergyRegeneration)] public float EnergyAddPerSec { get; set; } = 1;

    /// <summary>Reduction of the energy for manoeuvres, as a share.</summary>
    [EfxAttr(EfxAttrUtils.MotionConsumption)] public float MotionConsumeReduce { get; set; }

    /// <summary>Reduction of a missile's damage during a manoeuvre, in hit points.</summary>
    [EfxAttr(EfxAttrUtils.ReducedDamage)] public float DamageReduce { get; set; }

    // Dog-fight mode: seconds and degrees for which it follows its target, and what its missiles turn more.
    public float DFMFollowTime { get; set; }
    public float DFMFollowAngle { get; set; }
    public float DFMMissileAngleAdd { get; set; }

    public int CoatId { get; set; }

    /// <summary>Reduction of the energy for accelerating, as a share.</summary>
    [EfxAttr(EfxAttrUtils.JSXHNLJSBL)] public float JSXHNLJSBL { get; set; }

    /// <summary>Not used by this program, but sent to other clients and scripts.</summary>
    [EfxAttr(EfxAttrUtils.BJMSBL)] public float BJMSBL { get; set; }

    // Shares of the damage that missiles and the cannon do less.
    [EfxAttr(EfxAttrUtils.DDSHJM)] public float DDSHJM { get; set; }
    [EfxAttr(EfxAttrUtils.JPSHJM)] public float JPSHJM { get; set; }

    /// <summary>Protects the plane's own pilot from injuries.</summary>
    [EfxAttr(EfxAttrUtils.PilotProtection)] public float PilotProtection { get; set; }

    /// <summary>Increases the probability of injuring an enemy's pilot.</summary>
    [EfxAttr(EfxAttrUtils.HurtPilotAbility)] public float HurtPilotAbility { get; set; }

    /// <summary>Reduction of the recovery time after an injury, as a share.</summary>
    [EfxAttr(EfxAttrUtils.PilotRecoverSpeedAdd)] public float PilotRecoverSpeedAdd { get; set; }

    /// <summary>Reduction of all energy use, as a share.</summary>
    [EfxAttr(EfxAttrUtils.EnergyConsumeReduce)] public float EnergyConsumeReduce { get; set; }

    /// <summary>Hit points repaired per second, in addition to <see cref="UnitProperty.ArmorRecoverPerSec"/>.</summary>
    [EfxAttr(EfxAttrUtils.ArmorRecover)] public float ArmorRecover { get; set; }

    // What friends near the local player gain: missiles that turn more, a cannon that hits better.
    [EfxAttr(EfxAttrUtils.FriendMissileTraceAngle)] public float FriendMissileTraceAngle { get; set; }
    [EfxAttr(EfxAttrUtils.FriendCannonPrecision)] public float FriendCannonPrecision { get; set; }

    // Shares of a weapon's own damage that it does more.
    [EfxAttr(EfxAttrUtils.ToSurfExtAirMissileDamageAdd)] public float ToSurfExtAirMissileDamageAdd { get; set; }
    [EfxAttr(EfxAttrUtils.ToAirMissileDamageAdd)] public float ToAirMissileDamageAdd { get; set; }
    [EfxAttr(EfxAttrUtils.ToGrMissileDamageAdd)] public float ToGrMissileDamageAdd { get; set; }

    // Shares of the damage that ground and sea units do less, beside the general ones.
    [EfxAttr(EfxAttrUtils.FromSurfDDSHJM)] public float FromSurfDDSHJM { get; set; }
    [EfxAttr(EfxAttrUtils.FromSurfJPSHJM)] public float FromSurfJPSHJM { get; set; }

    [EfxAttr(EfxAttrUtils.ToSurfExtCannonDamageAdd)] public float ToSurfExtCannonDamageAdd { get; set; }

    /// <summary>Adds the values that differ from the other plane's to a table, by their keys.</summary>
    public void CollectDiff(PlaneProperty other, Dictionary<int, object?> attrDic, int attrKeySeg) =>
        PropertySet.CollectDiff(this, other, attrDic, attrKeySeg);

    /// <summary>Applies new values from a message of the room.</summary>
    public void MergeDiff(Dictionary<int, object?> attrDic, int attrKeySeg) => PropertySet.MergeDiff(this, attrDic, attrKeySeg);

    /// <summary>Copies all values except the plane's id and coat.</summary>
    public void CopyDynamicAttrFrom(PlaneProperty other) => PropertySet.CopyDynamic(other, this);
}
