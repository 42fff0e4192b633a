namespace Zarn;

// Sight and steering of the legacy brain. Every test is false without a target.
public static partial class AIUtils
{
    const float CannonAngle = 15;
    const float AssumedTargetSpeed = 200;

    public static float GetHeight(AIEntity entity) => entity.AITrans.Exists() ? entity.AITrans.Position.Y : 0;

    public static float GetDisToTarget(AIEntity entity) => MathF.Sqrt(GetSqrDisToTarget(entity));

    public static bool CanSeeTarget(AIEntity entity) =>
        entity.AttackTarget.Exists() && GetSqrDisToTarget(entity) <= entity.sqrLockDistance && TargetOffNose(entity) <= entity.canSeeAngle;

    public static bool isInCannonCondition(AIEntity entity) =>
        entity.AttackTarget.Exists() && GetSqrDisToTarget(entity) < entity.enterCannonDistance && TargetOffNose(entity) < CannonAngle;

    public static bool IsFaceTarget(AIEntity entity) => entity.AttackTarget.Exists() && Vector3.Dot(entity.AITrans.Forward, ToTarget(entity)) > 0;

    /// <summary>True if the plane is behind its target.</summary>
    public static bool isBackOfTarget(AIEntity entity) => entity.AttackTarget.Exists() && Vector3.Dot(entity.AttackTarget.Forward, ToTarget(entity)) > 0;

    /// <summary>True if the target is on the plane's tail.</summary>
    public static bool isFrontOfTarget(AIEntity entity) => entity.AttackTarget.Exists() && TargetOffNose(entity) > 120 && HeadingDifference(entity) < 55;

    /// <summary>Decides at random whether the pilot fires a missile, if he may.</summary>
    public static bool CanFireMissile(AIEntity entity) =>
        Rng.Chance(entity.fireProb) && entity.lastFireMissileTime + entity.fireMissileInterval < Time.Now && MayLaunchMissile(entity.AITrans, entity.TargetUnitManager);

    /// <summary>True if the pause after the last attack run is over.</summary>
    public static bool canSearchTime(AIEntity entity) => entity.lastEnterTime + entity.canSearchTime < Time.Now;

    public static void ChangeStateByDistance(AIEntity entity) => AIMoveStateBeta.SwitchState(entity);

    /// <summary>Steers towards the target.</summary>
    public static void setRotateDirection_new2(AIEntity entity, float rotateSpeed)
    {
        if (entity.AttackTarget.Exists()) RotateTowardPosition(entity, entity.AttackTarget.Position, rotateSpeed);
    }

    public static void setRotateDirection_new2(AIEntity entity, Quaternion destQua, float rotateSpeed) => RotateTowardRotation(entity, destQua, rotateSpeed);

    /// <summary>Steers towards the point at which a bullet would hit a target that flies straight at cruising speed.</summary>
    public static void setRotateDirection_predict(AIEntity entity, float rotateSpeed)
    {
        if (entity.AttackTarget.OrNull() is not { } target) return;
        var seconds = GetDisToTarget(entity) / CfgDataCollection.GetPlaneCommonAttrCfgData().CannonSpeed;
        RotateTowardPosition(entity, target.Position + target.Forward * (seconds * AssumedTargetSpeed), rotateSpeed);
    }

    /// <summary>Degrees between the two noses: 180 is head-on. Needs a target.</summary>
    internal static float HeadingDifference(AIEntity entity) => Mathx.Angle(entity.AITrans.Forward, entity.AttackTarget!.Forward);

    static float TargetOffNose(AIEntity entity) => AngleOffNose(entity.AITrans, entity.AttackTarget!.Position);

    static Vector3 ToTarget(AIEntity entity) => entity.AttackTarget!.Position - entity.AITrans.Position;
}
