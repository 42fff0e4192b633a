using Zarn.QX4;

namespace Zarn;

/// <summary>
/// The legacy brain, which flies the waves and bosses of the Boss mode. It alternates between manoeuvres around the nearest enemy and attack runs.
/// The entity holds the tuning values, which scripts may change, and what the states remember between them. Times are seconds of game time.
/// </summary>
public class AIEntity : IAIPlaneEntity
{
    public readonly AIPlaneAction aiPlaneAction;
    public readonly AIStateMachine sm;

    /// <summary>The level, from 1; it selects the weights of the manoeuvres.</summary>
    public int intelligent;

    /// <summary>An advanced brain fires missiles in pairs and loops back on a pursuer.</summary>
    public bool isRobotAI;

    /// <summary>Above 0 the attack runs grow shorter while the player is healthy, and longer while he is hurt.</summary>
    public float AdaptiveDiff;

    /// <summary>Maximum duration of an attack run.</summary>
    public float searchTime = 3;

    /// <summary>The pause between two attack runs.</summary>
    public float canSearchTime = 30;

    /// <summary>Turn rate during an attack run, in degrees per second.</summary>
    public float searchRotateSpeed = 40;

    /// <summary>Turn rate during a manoeuvre, in degrees per second.</summary>
    public float otherRotateSpeed = 30;

    /// <summary>The chance that an allowed missile launch happens.</summary>
    public float fireProb = 0.7f;

    public float fireMissileInterval = 10;
    public float sqrLockDistance = 2000 * 2000;

    /// <summary>Degrees off the nose within which it sees its target.</summary>
    public float canSeeAngle = 30;

    /// <summary>Squared distance at which the cannon is used.</summary>
    public float enterCannonDistance = 1600 * 1600;

    /// <summary>The chance that it answers a missile with an aerobatic manoeuvre, after <see cref="aerobaticReactDelay"/>.</summary>
    public float enterAerobaticProb = 0.2f;

    public float aerobaticReactDelay = 1;

    /// <summary>The chance that a boss answers a missile with decoys. It decides at most once in <see cref="flameTraceIntevalTime"/>.</summary>
    public float flameTraceProb = 0.3f;

    public float flameTraceIntevalTime = 20;

    /// <summary>Minimum duration for which it keeps to one side at medium distance.</summary>
    public float changeDirectionTime = 30;

    public bool isInAerobatic;
    public AIAerobaticType aerobaticCmd;

    /// <summary>The attitude that the current manoeuvre steers toward.</summary>
    public Quaternion lastRunAwayQuaternion = Quaternion.Identity;

    /// <summary>The time at which the last attack run ended.</summary>
    public float lastEnterTime;

    /// <summary>The time at which the current state began.</summary>
    public float lastEnterStateTime;

    public float lastFireMissileTime;
    public float lastChangeDirectionTime;
    public float lastRotateTime;
    public float lastSearchSpecialBackTime;
    public float flameTraceLastJudgeTime;
    public float speedUpVelocity;

    Transform? targetTrans;

    public AIEntity(AIPlaneAction planeAction)
    {
        var keeper = planeAction.UnitManager.Keeper!;
        var plane = planeAction.PlaneProperty!;
        var aiId = planeAction.AiID;
        aiPlaneAction = planeAction;
        AITrans = keeper.Root!;
        Fighter = keeper.Model!;
        sm = new AIStateMachine(this);
        SetIntelligent(aiId);
        CurrentSpeed = plane.NormalSpeed;
        SetAgility(plane.RotateSpeed);

        var lockRange = CfgDataAdapter.GetAIPlaneAttrValueOrDefault(aiId, ParameterType.missileLockRange);
        sqrLockDistance = lockRange * lockRange;
        canSeeAngle = CfgDataAdapter.GetAIPlaneAttrValueOrDefault(aiId, ParameterType.reactionAngle);
        AIUtils.ChangeStateByDistance(this);
    }

    public Transform AITrans { get; }

    public Transform Fighter { get; }

    public Transform? AttackTarget
    {
        get => targetTrans;
        set
        {
            if (ReferenceEquals(value, targetTrans)) return;
            targetTrans = value;
            if (value.Exists()) TargetUnitManager = value.GetComponent<UnitManager>();
        }
    }

    /// <summary>The last target's unit; it stays when the target is lost.</summary>
    public UnitManager? TargetUnitManager { get; private set; }

    public UnitManager? AttackTargetUnit => TargetUnitManager;

    public float RotateZVelocity { get; set; }

    public float CurrentSpeed { get; set; }

    public AIAerobaticType AerobaticType { get; set; }

    internal static AIMoveStateParamCfgData Table => CfgDataCollection.GetAIMoveStateParamCfgData();

    internal UnitManager Unit => aiPlaneAction.UnitManager;

    /// <summary>Seconds since the current state began.</summary>
    internal float StateAge => Time.Now - lastEnterStateTime;

    /// <summary>Sets the skill through the config scripts, which call one of the two setters below.</summary>
    public void SetIntelligent(int aiId) => CfgdataProxy.SetIntelligent(aiId, this);

    public void setIntelligentOrdinary(AIActionPara aaPara)
    {
        intelligent = aaPara.ActionLev;
        searchTime = aaPara.SearchDuration;
        fireProb = aaPara.FireProb;
        canSearchTime = aaPara.SearchInterval[Rng.Range(0, aaPara.SearchInterval.Length)];
        (aerobaticReactDelay, enterAerobaticProb) = (aaPara.ReactDelay, aaPara.EnterSpecialProb);
        AdaptiveDiff = Table.GetAiAdaptiveDiff(intelligent);
    }

    public void setIntelligentAdvanced(AIActionPara aaPara)
    {
        setIntelligentOrdinary(aaPara);
        (isRobotAI, fireMissileInterval) = (true, 3);
    }

    public void SetAgility(float rotateSpeed) => (searchRotateSpeed, otherRotateSpeed) = (rotateSpeed, rotateSpeed - 10);

    public void ExecuteMachine() => sm.machineExcute();

    internal void FireMissile()
    {
        lastFireMissileTime = Time.Now;
        aiPlaneAction.MissileFire(TargetUnitManager.OrNull());
    }
}
