using Nexo;
using Zarn.QX4;

namespace Zarn;

/// <summary>
/// The behaviour of a plane that the local player doesn't fly. It repeats the plane's shots, hides launched missiles and shows smoke after heavy
/// damage.
/// </summary>
public class MirrorPlaneAction : PlaneActionBase
{
    const float SmokeShare = 0.3f; // of the full hit points

    /// <summary>Seconds by which this game has heard of another player's entry. He hears of his plane late, and his picture fades to black first.</summary>
    const float EntryNoticeSeconds = 2;

    public static float MeasureSpeedInterval; // seconds

    /// <summary>Real seconds for which a pylon stays empty after a launch.</summary>
    [Stored] public float MissileModeDisappearTime = 1;

    PlaneSmokeControl? planeSmokeControl;
    PlaneHierarchyKeeper? planeHierarchyKeeper;
    bool canSmoke;
    float buildTime;
    float nowSpeed;
    float lastMeasureSpeedTime;
    Vector3 lastPosition;

    public override bool IsComingIn =>
        Time.Now < buildTime + EntryNoticeSeconds
        || BattlefieldMgr.Exist && BattlefieldMgr.Inst.GetPlayerAgent(UnitManager.HashCode).OrNull() is { } agent && (agent.FlyState & SerializeFlyState.EnterAnim) != 0;

    public override void InitUnitAction(UnitManager unitManager, Dictionary<byte, object?> unitData)
    {
        base.InitUnitAction(unitManager, unitData);
        planeHierarchyKeeper = Keeper as PlaneHierarchyKeeper;
    }

    public override void BuildUnit(Dictionary<byte, object?> unitData, bool revive)
    {
        base.BuildUnit(unitData, revive);
        (canSmoke, buildTime) = (true, Time.Now);
    }

    public override void DestroyUnit()
    {
        base.DestroyUnit();
        canSmoke = false; // its object may be updated once more, with hit points left
        HidePlaneSmoke();
    }

    /// <summary>The speed computed from the plane's movement; its normal speed while it doesn't move.</summary>
    public override float GetSpeed() => MathF.Abs(nowSpeed) < 0.01f ? PlaneProperty?.NormalSpeed ?? 0 : nowSpeed;

    /// <summary>Hides the missile on the pylon of that side and returns its position.</summary>
    public override Vector3 GetMissileFirePosition(int weaponId, bool isLeft)
    {
        var isGround = CfgDataAdapter.GetWeaponTypeValue(weaponId) == (int)WeaponType.MissileGr;
        return (EmptyPylon(isGround, isLeft).OrNull() ?? Transform).Position;
    }

    /// <summary>Shows the decoys that another client has reported.</summary>
    public void DecoyFire(Dictionary<byte, object?> fireData) => DecoyFire_Base();

    public void ReleaseColorSmoke(Dictionary<byte, object?> fireData)
    {
        LastDecoyFireId = fireData.GetInt(CloudMsgKey.FireId, LastDecoyFireId);
        var colorId = fireData.GetInt(CloudMsgKey.ColorSmokeId);
        ReleaseColorSmoke_Base(
            ColorSmoke.ColorDic.ContainsKey(colorId) ? colorId : 0, // or every made-up id would get a smoke of its own
            fireData.GetInt(CloudMsgKey.ColorSmokeReleaseResult),
            fireData.GetFloat(CloudMsgKey.CannonLeftTime));
    }

    public void HidePlaneSmoke()
    {
        if (planeSmokeControl.Exists()) planeSmokeControl.FadeOut();
        planeSmokeControl = null;
    }

    /// <summary>A plane that leaves the battle is hidden, not destroyed.</summary>
    protected override void OnDisabled() => HidePlaneSmoke();

    protected override void OnUpdate()
    {
        base.OnUpdate();
        MeasureSpeed();
        ShowDamage();
        RefillPylons();
    }

    /// <summary>Hides a pylon's missile for <see cref="MissileModeDisappearTime"/>.</summary>
    /// <returns>The pylon; null when the model has none there.</returns>
    protected Transform? EmptyPylon(bool isGround, bool isLeft)
    {
        LaunchTime(isGround, isLeft) = (float)Time.RealSinceStartup;
        if (!planeHierarchyKeeper.Exists()) return null;
        var pylon = PylonOf(isGround);
        planeHierarchyKeeper.SetMissileModeVisible(false, pylon, isLeft);
        return (isLeft ? planeHierarchyKeeper.LeftMissiles : planeHierarchyKeeper.RightMissiles)?[pylon];
    }

    /// <summary>The pylon for a weapon with a single pair of missiles. Air missiles use pylon 1, as the second of two pairs does.</summary>
    static int PylonOf(bool isGround) => isGround ? 2 : 1;

    ref float LaunchTime(bool isGround, bool isLeft) => ref isGround
        ? ref isLeft ? ref LeftMissileGrFireTime : ref RightMissileGrFireTime
        : ref isLeft ? ref LeftMissileFireTime : ref RightMissileFireTime;

    void MeasureSpeed()
    {
        if (Time.Now - lastMeasureSpeedTime <= MeasureSpeedInterval) return;
        var position = Transform.Position;
        nowSpeed = Vector3.Distance(position, lastPosition) / MeasureSpeedInterval;
        (lastMeasureSpeedTime, lastPosition) = (Time.Now, position);
    }

    void ShowDamage()
    {
        var threshold = SmokeShare * OriginalHp; // not cached: scripts scale the hit points after the build
        if (HP > threshold) HidePlaneSmoke();
        if (HP >= threshold || !canSmoke || planeSmokeControl.Exists() || !IsAlive) return;
        planeSmokeControl = GenericPoolManager<PlaneSmokeControl>.CreatePooled(Transform.Position, Quaternion.Identity);
        if (planeSmokeControl.Exists()) planeSmokeControl.Target = Keeper.OrNull()?.Model;
    }

    void RefillPylons()
    {
        if (!planeHierarchyKeeper.Exists()) return;
        foreach (var isGround in (ReadOnlySpan<bool>)[false, true])
            foreach (var isLeft in (ReadOnlySpan<bool>)[true, false])
                if (Time.RealSinceStartup - LaunchTime(isGround, isLeft) > MissileModeDisappearTime)
                    planeHierarchyKeeper.SetMissileModeVisible(true, PylonOf(isGround), isLeft);
    }

    static MirrorPlaneAction() => Reset();

    [ResetState]
    static void Reset() => MeasureSpeedInterval = 0.1f;
}
