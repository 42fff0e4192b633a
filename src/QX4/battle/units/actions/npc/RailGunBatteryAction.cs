using Zarn.QX4;

namespace Zarn;

/// <summary>
/// The drone carrier's rail gun, which attacks the main unit of the battle. It fires at fixed times after the carrier's shield has failed. Every
/// client runs that schedule; only the master client's shots report hits.
/// </summary>
public class RailGunBatteryAction : BeamBatteryAction
{
    /// <summary>Seconds before a shot at which players are warned.</summary>
    const float WarningTime = 3;

    /// <summary>Seconds for which the warning is shown.</summary>
    const float WarningDuration = 2;

    /// <summary>The times of its shots, in seconds after the shield went down.</summary>
    float[] dataArr = [];

    RailGunBatteryHierarchyKeeper? keeper;
    int lastFireId;

    public bool IsShieldOpen { get; private set; }

    public override void BuildUnit(Dictionary<byte, object?> unitData, bool revive)
    {
        base.BuildUnit(unitData, revive);
        keeper = Keeper as RailGunBatteryHierarchyKeeper;
    }

    /// <summary>Starts the schedule when the shield fails. When the shield is up again, the shots are cancelled but not their warnings.</summary>
    public void OnDroneCarrierChangeShield(bool isOpen)
    {
        IsShieldOpen = isOpen;
        if (isOpen)
        {
            CancelCalls(nameof(Fire));
            return;
        }

        foreach (var seconds in dataArr)
        {
            CallLater(nameof(Fire), seconds);
            CallLater(nameof(FireTip), seconds - WarningTime);
        }
    }

    /// <summary>Warns the players of a shot.</summary>
    public void FireTip()
    {
        if (TextManager.Exist && !Keeper!.OutOfControl) TextManager.Inst.ShowSmallTip(LanguageManager.GetValue("SmallTip_RailGunShoot"), WarningDuration);
    }

    /// <summary>Fires a scheduled shot.</summary>
    public void Fire()
    {
        if (BattleContext.PrimeUnit.OrNull() is not { } target) return;
        lastFireId++;
        if (SendsFireEvents) Game.CloudContainer.RailGunFire(DescribeShot(lastFireId, target));
        Reload();
        Launch(target, VirtualBarrel.GetFireRotation(null));
    }

    /// <summary>Repeats a shot of another client.</summary>
    public void MirrorFire(Dictionary<byte, object?> fireData)
    {
        lastFireId = Required<int>(fireData, CloudMsgKey.FireId);
        if (BattleContext.GetUnit(fireData.GetInt(CloudMsgKey.TargetHashCode)).OrNull() is { } target) Launch(target, VirtualBarrel.GetFireRotation(target));
    }

    protected override void OnCreated() => dataArr = CfgDataCollection.GetAirInterceptCfgData().RailGunData;

    protected override void OnEnabled() => Messenger<bool>.AddListener(MessengerName.DroneCarrierChangeShield, OnDroneCarrierChangeShield);

    protected override void OnDisabled()
    {
        Messenger<bool>.RemoveListener(MessengerName.DroneCarrierChangeShield, OnDroneCarrierChangeShield);
        CancelCalls(nameof(Fire));
    }

    protected override void OnUpdate()
    {
        if (!UnitManager.CanLocalUpdate || IsShieldOpen || !VirtualBarrel.Exists()) return;
        if (BattleContext.PrimeUnit.OrNull() is { } target) VirtualBarrel.TryAimAt(target.Transform.Position);
    }

    void Launch(UnitManager target, Quaternion rotation)
    {
        var aim = target.ViewRoot().Position + (target.Keeper.OrNull()?.GetTargetPositionOffset() ?? default);
        var shot = GenericPoolManager<RailGunProjectile>.CreatePooled(VirtualBarrel.GetFirePosition(), rotation);
        if (shot.Exists())
        {
            shot.FireId = lastFireId;
            shot.Speed = Attribute(ParameterType.Speed);
            shot.ColliderSize = Attribute(ParameterType.ColliderSize);
            shot.Fire(UnitManager, aim, canReportDamage: !UnitManager.IsMirror);
        }

        keeper.OrNull()?.Fire();
        BattleUIAgent.MakeFullScreenDamageEffect();
        Messenger<int>.Broadcast(Constant.MSG_ShakeCameraBegin, (int)ShakeType.ShootByRailGun, MessengerMode.DontRequireListener);
    }
}
