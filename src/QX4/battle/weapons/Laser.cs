using Zarn.QX4;

namespace Zarn;

/// <summary>The beam of a laser battery. It hits everything in its line immediately and stays visible for a moment.</summary>
public class Laser : SceneBehaviour
{
    // Seconds: all of it, of which it grows, stays and shrinks; and how long its turret follows the target.
    public const float AnimTime = 2.1f;
    public const float ShowTime = 0;
    public const float KeepTime = 2;
    public const float HideTime = 0.1f;
    public const float FollowTime = 2;

    readonly Dictionary<byte, object?> applyDamageParameters = new(13);
    readonly RayHit[] hits = new RayHit[32];
    Transform? muzzle;
    float maxScaleZ;
    bool canReportDamage;
    Sequence? seq;

    /// <summary>The x scale while it is visible.</summary>
    [Stored] public float maxScaleX = 10;

    /// <summary>The beam's length in metres per unit of z scale.</summary>
    [Stored] public float laserLengthPerUnit = 5.4f;

    [Stored] public AnimationCurve showCurve = new([new(0, 0), new(1, 1)]);
    [Stored] public AnimationCurve hideCurve = new([new(0, 0), new(1, 1)]);

    // At both ends of the beam, while it is on.
    [Stored] public ParticleSystem? lightning;
    [Stored] public ParticleSystem? smoke;

    [Stored] public AudioSource? audioInstant;
    [Stored] public AudioClip? clipShowHide;

    public static int LayerMask { get; } = LayerMgr.LayerMask_Terrain | LayerMgr.LayerMask_Building | LayerMgr.LayerMask_FightUnit
        | 1 << LayerMgr.Layer_PZFightUnit | LayerMgr.LayerMask_Water;

    /// <summary>The number of this shot among the battery's.</summary>
    public int FireId { get; set; }

    /// <param name="distance">The laser's range in metres. Terrain does not stop it.</param>
    /// <param name="canReportDamage">True if this client simulates the battery and so reports the damage.</param>
    public void Fire(UnitManager attacker, UnitManager defender, VirtualBarrel barrel, float distance, bool canReportDamage)
    {
        if (BattleManager.IsGameOver)
        {
            Recycle();
            return;
        }

        this.canReportDamage = canReportDamage;
        var (start, target) = (barrel.muzzleTrans, defender.ViewRoot());
        Transform.SetPose(start.Position, start.Rotation);
        var count = Physics.Raycast(start.Position, Mathx.Normalize(target.Position - start.Position), hits, distance, LayerMask);
        foreach (var hit in hits.AsSpan(0, count))
        {
            var unit = UnitManager.GetUnitManager(hit.Collider);
            if (!unit.Exists() || unit == attacker || !BattleContext.IsEnemyCampCur(attacker.Camp, unit.Camp) || !BattleContext.WillAttack(attacker, unit)) continue;
            ApplyDamage(attacker, unit);
            ExplosionManager.LaserExplosion_Hit(unit.Transform);
        }

        Array.Clear(hits, 0, count);
        Shoot(barrel, target);
    }

    /// <summary>Reports a hit. The room determines the damage.</summary>
    public void ApplyDamage(UnitManager attacker, UnitManager defender)
    {
        if (!canReportDamage) return;
        var message = applyDamageParameters;
        message.Put(CloudMsgKey.HashCode, defender.HashCode);
        message.Put(CloudMsgKey.DamageSource, (byte)DamageSource.Laser);
        message.Put(CloudMsgKey.AttackerHashCode, attacker.HashCode);
        message.Put(CloudMsgKey.ClientTime, (float)Time.RealSinceStartup);
        message.Put(CloudMsgKey.FireId, FireId);
        Game.CloudContainer.ApplyDamage(message);
    }

    /// <summary>Shows the beam at the muzzle until it returns to its pool.</summary>
    public void Shoot(VirtualBarrel barrel, Transform target)
    {
        if (seq is { IsPlaying: true }) seq.OnComplete(null).Complete();
        muzzle = barrel.muzzleTrans;
        maxScaleZ = Vector3.Distance(Transform.Position, target.Position) / laserLengthPerUnit + 2;
        seq = Tweens.Sequence().SetTarget(this).OnUpdate(FollowMuzzle).OnComplete(Recycle)
            .AppendCallback(SwitchOn)
            .Append(Transform.TweenScale(new Vector3(maxScaleX, maxScaleX, maxScaleZ), ShowTime).SetEase(showCurve))
            .AppendInterval(KeepTime)
            .AppendCallback(SwitchOff)
            .Append(Transform.TweenScale(new Vector3(0, 0, maxScaleZ), HideTime).SetEase(hideCurve));
        UnitsAudioHelper.PlayClip("LaserCannonFire", muzzle.Position);
    }

    void SwitchOn()
    {
        Transform.LocalScale = Vector3.Zero;
        PlaySwitch();
        if (lightning.Exists() && lightning.WorldObject.ActiveInScene) lightning.Play();
        if (smoke.Exists() && smoke.WorldObject.ActiveInScene) smoke.Play();
    }

    void SwitchOff()
    {
        PlaySwitch();
        if (lightning.Exists() && lightning.WorldObject.ActiveInScene) lightning.Stop();
        if (smoke.Exists() && smoke.WorldObject.ActiveInScene) smoke.Stop();
    }

    void PlaySwitch()
    {
        if (audioInstant.Exists() && clipShowHide.Exists()) audioInstant.PlayOneShot(clipShowHide);
    }

    /// <summary>Keeps the beam at its muzzle. If the turret is destroyed, the beam stays where it is.</summary>
    void FollowMuzzle()
    {
        if (muzzle.Exists()) Transform.SetPose(muzzle.Position, muzzle.Rotation);
    }

    void Recycle() => GenericPoolManager<Laser>.DestroyPooled(this);
}
