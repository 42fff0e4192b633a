using Zarn.QX4;

namespace Zarn;

/// <summary>A missile in flight. A <see cref="TraceAlgo"/> steers it; this class handles its launch, its end and the decoys that can distract it.</summary>
public partial class MissileTrace : Projectile
{
    const float ShortestLiveTime = 7;

    /// <summary>Seconds after the launch in which decoys have no effect.</summary>
    const float DecoyBlindTime = 1;

    [KeptState("A message that is refilled before each use.")]
    static readonly Dictionary<byte, object?> damageMessage = new(16);

    [KeptState("A message that is refilled before each use.")]
    static readonly Dictionary<byte, object?> lockLossMessage = new(7);

    readonly LocalTrace standardTrace = new(); // nearly every flight uses it, so it is kept
    MissileChunk? chunk;
    TraceAlgo? traceAlgo;
    PlaneCommonAttrCfgData constants;
    float targetInitDistance;
    bool checkTargetDecoyDone;

    /// <summary>The flame of the motor.</summary>
    [Stored] public ParticleSystem? FireParticle;

    [Stored] public MissileModelManager? ModelManager;

    public MissileProperty MissileProperty { get; private set; }

    /// <summary>Seconds since the launch.</summary>
    public float FlyTime { get; private set; }

    /// <summary>Seconds after which the missile disappears without an explosion.</summary>
    public float LiveTime { get; private set; }

    /// <summary>The unit that the missile follows; null after it has lost the lock.</summary>
    public UnitManager? TargetUnitManager { get; set; }

    /// <summary>The target at launch, if it was a plane.</summary>
    public PlaneActionBase? TargetPlane { get; private set; }

    /// <summary>Current speed in metres per second.</summary>
    public float Speed => traceAlgo?.Speed ?? 0;

    protected override Dictionary<byte, object?> DamageMessage => damageMessage;

    /// <summary>Initialises a missile from the pool and launches it.</summary>
    /// <param name="startSpeed">Metres a second.</param>
    /// <param name="rotateSpeed">The rotation that the missile keeps until it starts to steer, in degrees a second.</param>
    /// <param name="isLocal">True if this client reports the hits.</param>
    /// <param name="offset">How far the missile moves sideways in each 1/60 s of its drop, in metres. This spreads a salvo.</param>
    public void SetUp(int fireId, UnitManager attackerUnitManager, MissileProperty missileProperty, float startSpeed, Vector3 rotateSpeed,
        UnitManager? targetUnitManager, bool isLocal, Vector3 offset)
    {
        Arm(attackerUnitManager, fireId, isLocal, missileProperty.ColliderSize);
        (MissileProperty, TargetUnitManager) = (missileProperty, targetUnitManager.OrNull());
        TargetPlane = TargetUnitManager.OrNull()?.Action as PlaneActionBase;
        (FlyTime, LiveTime) = (0, MathF.Max(missileProperty.LiveTime, ShortestLiveTime));
        (observeMissileCollider, checkTargetDecoyDone) = (null, false);

        var target = TargetUnitManager.OrNull()?.ViewModel();
        targetInitDistance = target.Exists() ? Vector3.Distance(Transform.Position, target.Position) : 0;
        traceAlgo = GetTraceAlgo(attackerUnitManager, target, startSpeed, rotateSpeed, offset);

        ShowLaunch(attackerUnitManager.IsMyself);
        Enabled = true;
        BattleContext.AddMissile(this);
    }

    /// <summary>Called when the guidance has lost the lock.</summary>
    /// <param name="needSendMsg">True tells the other clients, so that their copies lose the target too.</param>
    public void SetTaregtNullFromTrace(bool needSendMsg)
    {
        if (needSendMsg && TargetUnitManager.Exists() && BattleContext.IsOnlineMode) SendLockLoss(TargetUnitManager);
        TargetUnitManager = null;
    }

    /// <summary>Called when the missile's copy on another client has lost the lock.</summary>
    public void SetTaregtNullFromRemote() => ClearTraceTarget();

    /// <summary>Makes the missile fly straight on, without reporting it to the room.</summary>
    public void ClearTraceTarget() => traceAlgo?.SetTargetNull(needSendMsg: false);

    public void RoundReset() => Destroy();

    public override void Destroy()
    {
        if (traceAlgo == null) return; // already back in the pool
        traceAlgo = null;
        Disarm();
        if (chunk.Exists()) chunk.DelayDestroy(MissileProperty.Speed);
        chunk = null;
        GenericPoolManager<MissileTrace>.DestroyPooled(this);
        BattleContext.RemoveMissile(this);
    }

    protected override void OnCreated() => constants = CfgDataCollection.GetPlaneCommonAttrCfgData();

    protected override void OnUpdate()
    {
        if (traceAlgo == null) return;
        if (FlyTime >= LiveTime)
        {
            Destroy();
            return;
        }

        CheckDecoys();
        traceAlgo.Trace(FlyTime, Time.Delta);
        FlyTime += Time.Delta;
    }

    protected override void OnDisabled()
    {
        if (!FireParticle.Exists()) return;
        FireParticle.Stop();
        FireParticle.Clear();
    }

    TraceAlgo GetTraceAlgo(UnitManager attacker, Transform? target, float startSpeed, Vector3 rotateSpeed, Vector3 offset)
    {
        var traceAbility = GetTraceAbility(attacker);
        var isBattery = attacker.UnitType == UnitType.MissileBattery;
        if (isBattery && BattleContext.GameMode == GameMode.LABS_NAVAL_BATTLE && attacker.Keeper is not MissileVehicleHierarchyKeeper)
        {
            var vertical = new TraceAlgoWarship();
            vertical.SetUp(MissileProperty, attacker, Transform, target, traceAbility, this);
            return vertical;
        }

        // Only players' missiles drop off the pylon before they steer.
        var (beginRotateTime, downTime) = attacker.IsVirtual
            ? (0, 0)
            : (MissileRules.BeginRotateTime(constants, targetInitDistance), constants.MissileDownTime);
        var pursuit = isBattery && BattleContext.GameMode == GameMode.NEXO_AirIntercept ? new AirInterceptTrace() : standardTrace;
        pursuit.SetUp(MissileProperty, attacker, Transform, target, beginRotateTime, downTime, startSpeed, rotateSpeed, traceAbility, this, offset);
        return pursuit;
    }

    /// <summary>The turn rate in degrees per second, including the effects of friends, jamming and the dog-fight mode.</summary>
    float GetTraceAbility(UnitManager attacker)
    {
        var ability = MissileProperty.TraceAbility;
        var aura = BattleContext.GetTeammateFriendMissileTraceAngleMaxAdd(AttackerCamp);
        if (aura > 0) ability += aura * CfgDataCollection.GetWeaponAttrCfgData().GetMissileTraceAngle(MissileProperty.Id);

        var jamming = TargetUnitManager.OrNull()?.UnitProperty?.InterferMissileAngle ?? 0;
        ability *= Interference.Share(attacker.UnitProperty?.AntiInterference ?? 0, jamming);

        return ability + (DFMStateMachine.IsRunning ? PlayerProperty?.DFMMissileAngleAdd ?? 0 : 0);
    }

    void ShowLaunch(bool isByPlayer)
    {
        ModelManager.OrNull()?.SetMissileModel(MissileProperty.Id);
        FireParticle.OrNull()?.Play();
        if (!chunk.Exists()) chunk = GenericPoolManager<MissileChunk>.CreatePooled(Transform.Position, Quaternion.Identity);
        chunk.OrNull()?.Init(Transform);
        UnitsAudioHelper.PlayClip((isByPlayer ? "Missile_fire_" : "Missile_fire2_") + MissileProperty.Id, Transform.Position);
    }

    /// <summary>Decides by chance, once per flight, whether the target's decoys draw the missile away.</summary>
    void CheckDecoys()
    {
        if (checkTargetDecoyDone || FlyTime < DecoyBlindTime || !TargetUnitManager.Exists() || !TargetPlane.Exists() || !TargetPlane.IsDecoyActive) return;
        var distance = Vector3.Distance(Transform.Position, TargetUnitManager.ViewRoot().Position);
        if (distance > constants.DecoyEffectDis) return;

        checkTargetDecoyDone = true;
        if (distance < TargetPlane.GetNearestDecoyDistance()) return; // it is past the decoys already
        var chance = MissileRules.DecoyChance(TargetPlane.DecoyEffect, distance, TargetPlane.GetNearestDecoyDistance(Transform.Position), constants.DecoyEffectDis);
        if (Rng.Range(0f, 100f) < chance) ClearTraceTarget();
    }

    void SendLockLoss(UnitManager target)
    {
        var message = lockLossMessage;
        message.Put(CloudMsgKey.AttackerHashCode, AttackerHashCode);
        message.Put(CloudMsgKey.TargetHashCode, target.HashCode);
        message.Put(CloudMsgKey.ClientTime, (float)Time.RealSinceStartup);
        message.Put(CloudMsgKey.TargetInitDistance, targetInitDistance);
        message.Put(CloudMsgKey.MissileForward, Transform.Forward);
        message.Put(CloudMsgKey.FireId, FireId);
        message.Put(CloudMsgKey.WeaponId, MissileProperty.Id);
        Game.CloudContainer.SetMissileTargetNull(message);
    }
}
