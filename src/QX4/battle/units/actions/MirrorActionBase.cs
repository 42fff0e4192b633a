using Zarn.QX4;

namespace Zarn;

/// <summary>
/// Repeats the shots that another client reports for its unit; these copies report no hits. Planes that this client simulates, including the player's
/// own, also derive from this class, but fire by themselves.
/// </summary>
public abstract class MirrorActionBase : OffensiveUnitActionBase
{
    protected bool IsRemoteCannonPressed;
    float cannonLeftTime;
    float cannonContinueTime;
    float lastCannonLaunchTime;

    public virtual Vector3 GetMissileFirePosition(int weaponId, bool isLeft) => Transform.Position;

    public virtual Quaternion GetMissileFireRotation(int weaponId, bool isLeft) => Transform.Rotation;

    public virtual Vector3 GetCannonFirePosition() => Transform.Position;

    public virtual Quaternion GetCannonFireRotation() => Transform.Rotation;

    /// <summary>Launches the missile that another client has reported.</summary>
    public void MissileFire(Dictionary<byte, object?> fireData)
    {
        LastMissileFireId = Required<int>(fireData, CloudMsgKey.FireId);
        var weaponId = fireData.GetInt(CloudMsgKey.WeaponId);
        var isLeft = fireData.SafeGet<bool>(CloudMsgKey.IsLeftMissile);
        var isForAir = CfgDataAdapter.GetWeaponTypeValue(weaponId) == (int)WeaponType.Missile;
        if ((isForAir ? MissilePropertyToAir : MissilePropertyToGround) is not { } property) return;

        MissileFire_Base(LastMissileFireId, UnitManager, property, 0, default, GetMissileFirePosition(weaponId, isLeft), GetMissileFireRotation(weaponId, isLeft),
            BattleContext.GetUnit(fireData.GetInt(CloudMsgKey.TargetHashCode)), isLocal: false, default);
    }

    /// <summary>Starts or stops firing the cannon, as reported by another client.</summary>
    public void CannonFire(Dictionary<byte, object?> fireData)
    {
        var fireId = Required<int>(fireData, CloudMsgKey.FireId);
        var leftTime = Required<float>(fireData, CloudMsgKey.CannonLeftTime);
        var isPressed = Required<bool>(fireData, CloudMsgKey.IsCannonPressed);
        if (fireId < LastCannonFireId) return; // an older burst that arrived late
        LastCannonFireId = fireId;
        cannonLeftTime = leftTime;
        IsRemoteCannonPressed = isPressed;
        cannonContinueTime = 0;
    }

    public override void DestroyUnit()
    {
        base.DestroyUnit();
        (IsRemoteCannonPressed, cannonContinueTime) = (false, 0);
    }

    /// <summary>Fires while the other client's trigger is pressed and its cannon isn't overheated.</summary>
    protected override void OnUpdate()
    {
        if (!IsRemoteCannonPressed) return;
        if (cannonContinueTime > cannonLeftTime)
        {
            IsRemoteCannonPressed = false;
            return;
        }

        if (CannonProperty is not { } cannon || Time.Now - lastCannonLaunchTime <= cannon.SparkInterval) return;
        lastCannonLaunchTime = Time.Now;
        CannonFire_Base(UnitManager, cannon, GetCannonFirePosition(), GetCannonFireRotation(), LastCannonFireId, isLocal: false);
        cannonContinueTime += Time.Delta; // only frames with a bullet count
    }

    protected static T Required<T>(Dictionary<byte, object?> fireData, byte key) => fireData.TryGetValue(key, out var value) && value is T match
        ? match
        : throw new FormatException($"A shot without a proper {CloudMsgKey.GetValueName(key)}.");
}
