using Zarn.QX4;

namespace Zarn;

/// <summary>
/// The behaviour of a plane with an AI pilot. On the master client its brain fires through this class, which creates projectiles that report damage,
/// and notifies the room. All other clients repeat those events as for a remote player.
/// </summary>
public partial class AIPlaneAction : MirrorPlaneAction
{
    /// <summary>The pilot's id in the AI tables.</summary>
    public int AiID { get; private set; }

    /// <summary>The points for shooting the plane down, in modes that show them.</summary>
    public int BindScore { get; private set; }

    public AIPlaneHierarchyKeeper? AiKeeper { get; private set; }

    AIControl? Control => AiKeeper.OrNull()?.Control;

    public override void InitUnitAction(UnitManager unitManager, Dictionary<byte, object?> unitData)
    {
        base.InitUnitAction(unitManager, unitData);
        AiKeeper = Keeper as AIPlaneHierarchyKeeper;
    }

    public override void BuildUnit(Dictionary<byte, object?> unitData, bool revive)
    {
        AiID = unitData.GetInt(CloudMsgKey.AIId, AiID);
        BindScore = unitData.GetInt(CloudMsgKey.BindScore, BindScore);
        base.BuildUnit(unitData, revive);
        Control.OrNull()?.InitOnBuild();
    }

    public override void DestroyUnit()
    {
        base.DestroyUnit();
        Control.OrNull()?.ClearOnDestroy();
    }

    public override float GetSpeed() => Control.OrNull()?.GetCurrentSpeed() ?? 0;

    /// <summary>Scales the maximum hit points and repairs the plane.</summary>
    public void SetHpScale(float hpScale)
    {
        UnitProperty!.HP *= hpScale;
        HP = OriginalHp;
    }

    /// <summary>Reports the start of a burst. Other clients fire until it is stopped, so neither argument is sent.</summary>
    public void CannonFireStart(float leftTime, float interval)
    {
        LastCannonFireId++;
        SendTrigger(isPressed: true);
    }

    /// <summary>Fires one bullet of the burst.</summary>
    public void CannonFire() => CannonFire_Base(UnitManager, CannonProperty!, Transform.Position, Transform.Rotation, LastCannonFireId, isLocal: true);

    public void CannonFireStop() => SendTrigger(isPressed: false);

    /// <summary>Launches an air missile, whatever the target's type. Left and right pylons alternate.</summary>
    public void MissileFire(UnitManager? target)
    {
        var isLeft = ++LastMissileFireId % 2 != 0;
        var startSpeed = CfgDataCollection.GetPlaneCommonAttrCfgData().AiMissileInitSpeed;
        MissileFire_Base(LastMissileFireId, UnitManager, MissilePropertyToAir!, startSpeed, default, Transform.Position, Transform.Rotation, target, isLocal: true, default);
        EmptyPylon(isGround: false, isLeft);
        SendLaunch(target, isLeft);
    }

    public void DecoyFire()
    {
        LastDecoyFireId++;
        DecoyFire_Base();
        if (SendsFireEvents) Game.CloudContainer.DecoyFire(FillFireEvent(DecoyFireParameters, DecoyProperty!.Id, LastDecoyFireId));
    }
}
