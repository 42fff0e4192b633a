using Zarn.QX4;

namespace Zarn;

/// <summary>Warns of missiles that threaten the player, with an arrow to each, a banner, and a sound that repeats faster as they approach.</summary>
[ExecutionOrder(StepOrder.Hud)]
public class MissileRadar : MonoSingleton<MissileRadar>
{
    const int PreInitSize = 12; // more missiles than that rarely threaten one plane
    const float LeastAlertSeconds = 0.1f;

    // An enemy's unguided missile threatens within this range (squared) and these degrees off its course.
    const float WarningDistance = 3000f * 3000;
    const float WarningAngleBig = 60;
    const float WarningAngleSmall = 20;

    const float PassedAngle = 120; // degrees between a missile's course and the way to the plane, beyond which it has flown past

    [Stored] public MissileWarning MissileWarning;

    readonly Dictionary<MissileTrace, MissileArrow> missileArrows = new(PreInitSize);
    readonly Queue<MissileArrow> availableMissileArrows = new(PreInitSize);
    MissileArrow template;
    float warningAngle = WarningAngleBig;
    internal float lastAlertTime;
    float lastAlertIntervalTime = LeastAlertSeconds;

    /// <summary>Seconds until a missile at full speed hits a plane that keeps its course; infinite if the plane is faster.</summary>
    /// <param name="toPlane">The vector from the missile to the plane.</param>
    public static float TimeToImpact(Vector3 toPlane, float missileSpeed, Vector3 planeVelocity)
    {
        var distance = toPlane.Length();
        if (distance == 0) return 0;
        var closingSpeed = missileSpeed - Vector3.Dot(planeVelocity, toPlane) / distance;
        return closingSpeed > 0 ? distance / closingSpeed : float.PositiveInfinity;
    }

    protected override void Construct()
    {
        template = Loader.MissileArrowRadarLoader()!;
        for (var i = 0; i < PreInitSize; i++) Recycle(Engine.Instantiate(template, Transform));
    }

    protected override void Release() { }

    protected override void OnStart()
    {
        if (BattleContext.GameMode == GameMode.NEXO_VER_4V4 || GameModeHelper.IsActMode(BattleContext.GameMode)) warningAngle = WarningAngleSmall;
    }

    protected override void OnLateUpdate()
    {
        var player = BattleContext.PlayerUnitManager;
        if (BattleManager.IsGameOver || BattleManager.Exist && BattleManager.Inst.IsInMovie || !player.Exists() || !player.IsAlive)
        {
            foreach (var arrow in missileArrows.Values) arrow.Park();
            MissileWarning.ShowCountdown(null);
            EndWarning();
            return;
        }

        WatchMissiles(player);
        foreach (var (missile, arrow) in missileArrows)
            if (!arrow.UpdateArrow())
                Forget(missile);
    }

    /// <summary>Updates the missile warning. It shows the missile that will hit first.</summary>
    void WatchMissiles(UnitManager player)
    {
        var (position, velocity) = (player.ViewModel().Position, player.Transform.Forward * player.GetSpeed());
        float? soonest = null;
        var nearest = float.PositiveInfinity;
        Vector3? side = null;
        foreach (var missile in BattleContext.GetMissileList())
        {
            var toPlayer = position - missile.Transform.Position;
            if (!Threatens(missile, player, toPlayer))
            {
                Forget(missile);
                continue;
            }

            if (!missileArrows.ContainsKey(missile)) Track(missile, player);
            nearest = MathF.Min(nearest, toPlayer.LengthSquared());
            var seconds = TimeToImpact(toPlayer, missile.MissileProperty.Speed, velocity);
            var hasPassed = Mathx.Angle(missile.Transform.Forward, toPlayer) > PassedAngle;
            if (hasPassed || seconds > missile.LiveTime - missile.FlyTime) seconds = float.PositiveInfinity; // or the player outruns it
            if (soonest != null && seconds >= soonest) continue;
            soonest = seconds;
            side = hasPassed ? null : -toPlayer; // the banner goes on telling from where it came
        }

        MissileWarning.ShowCountdown(soonest);
        if (soonest == null)
        {
            EndWarning();
            return;
        }

        MissileWaring(nearest);
        if (side != null) MissileWarning.ShowSide(Vector3.Transform(side.Value, Quaternion.Inverse(player.Transform.Rotation)));
    }

    void EndWarning()
    {
        MissileWarning.Dismiss();
        lastAlertIntervalTime = LeastAlertSeconds; // the next missile is announced at once
    }

    bool Threatens(MissileTrace missile, UnitManager player, Vector3 toPlayer)
    {
        if (missile.TargetUnitManager.Exists()) return missile.TargetUnitManager == player;
        var shooter = missile.Attacker;
        return shooter.Exists() && shooter != player && BattleContext.IsEnemyCampCur(shooter.Camp, player.Camp)
            && toPlayer.LengthSquared() < WarningDistance && Mathx.Angle(missile.Transform.Forward, toPlayer) < warningAngle;
    }

    void MissileWaring(float sqrDistance)
    {
        if (Time.Now - lastAlertTime <= lastAlertIntervalTime) return;
        (lastAlertTime, lastAlertIntervalTime) = (Time.Now, Math.Clamp(sqrDistance * 0.000001f, LeastAlertSeconds, 1));
        UnitsAudioHelper.PlayUIClip("MissileIncomming");
        MissileWarning.ShowWarning(lastAlertIntervalTime);
    }

    void Track(MissileTrace missile, UnitManager player)
    {
        var arrow = availableMissileArrows.Count > 0 ? availableMissileArrows.Dequeue() : Engine.Instantiate(template, Transform);
        arrow.SetMissileArrow(player, missile.Transform);
        missileArrows[missile] = arrow;
    }

    void Forget(MissileTrace missile)
    {
        if (missileArrows.Remove(missile, out var arrow)) Recycle(arrow);
    }

    void Recycle(MissileArrow arrow)
    {
        arrow.Park();
        availableMissileArrows.Enqueue(arrow);
    }
}
