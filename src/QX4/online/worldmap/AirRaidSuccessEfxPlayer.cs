namespace Zarn;

/// <summary>Animation of a bomber that flies over a city and drops two bombs. Coordinates are local: the map is at z 0, and the camera at negative z.</summary>
public class AirRaidSuccessEfxPlayer : SceneBehaviour
{
    const int DelayGroup = 123456;
    const float FallTime = 0.5f, ExplosionTime = 3;

    /// <summary>Height of the flight, as a z coordinate.</summary>
    public const float initZ = -1.8f;

    /// <summary>The template of the bomber. Its child "tilt" banks in turns.</summary>
    [Stored] public WorldObject? planePrefab;
    [Stored] public WorldObject? bombPrefab;
    [Stored] public WorldObject? bombExplosionPrefab;

    [Stored] public Vector3 planeInitPos = new(6.96f, 5.06f, initZ);

    /// <summary>Rotation of the bomber and the bombs, in degrees.</summary>
    [Stored] public Vector3 planeInitAngle = new(40, -90, 90);
    [Stored] public Vector3 planeToPos1 = new(-3.81f, -2.76f, initZ);
    [Stored] public Vector3 planeToPos2 = new(-12.62f, -10.15f, -5);

    // Where the bombs are dropped.
    [Stored] public Vector3 p1 = new(0.318f, 0.267f, initZ);
    [Stored] public Vector3 p2 = new(-0.2f, -0.2f, initZ);

    // Seconds of the way to each place, and of the bank.
    [Stored] public float step1Time = 3;
    [Stored] public float step2Time = 2.5f;
    [Stored] public float tiltTime = 1;
    [Stored] public float tiltAngle = -30;

    LookRandom random;
    bool isDebug;

    /// <summary>Plays the animation once and then destroys the object.</summary>
    public void Play()
    {
        var plane = Make(planePrefab!, planeInitPos, 0.1f);
        plane.LocalRotation = Mathx.Euler(planeInitAngle);
        UnitsAudioHelper.PlayUIClip("BomberFlyby");
        var bombs = new List<(int Index, Vector3 Place)> { (0, p1), (1, p2) };
        Predicate<(int Index, Vector3 Place)> dropWhenPassed = DropWhenPassed;
        var approach = plane.TweenLocalPosition(planeToPos1, step1Time).SetEase(Ease.Linear).OnUpdate(() => bombs.RemoveAll(dropWhenPassed));
        var flight = Tweens.Sequence().Append(approach).Append(plane.TweenLocalPosition(planeToPos2, step2Time).SetEase(Ease.Linear));
        if (plane.Find("tilt").OrNull() is { } body)
            flight.Join(Tweens.To(() => 0, angle => body.LocalEuler = new Vector3(angle, 0, 0), tiltAngle, tiltTime, body).SetEase(Ease.Linear));
        flight.SetTarget(plane).OnComplete(() => Engine.Destroy(plane.WorldObject));

        bool DropWhenPassed((int Index, Vector3 Place) bomb)
        {
            if (Vector3.Dot(bomb.Place - plane.LocalPosition, bomb.Place - planeInitPos) >= 0) return false;
            DropBomb(plane.LocalPosition, bomb.Index);
            return true;
        }
    }

    /// <summary>Plays the animation and keeps the object.</summary>
    [PublicApi]
    public void DebugPlay()
    {
        isDebug = true;
        Play();
    }

    protected override void OnCreated() => random = LookRandom.New();

    Transform Make(WorldObject template, Vector3 place, float scale)
    {
        var made = Engine.Instantiate(template, Transform.Position, Quaternion.Identity).Transform;
        made.SetParent(Transform);
        made.LocalScale = new Vector3(scale);
        made.LocalPosition = place;
        return made;
    }

    void DropBomb(Vector3 localPos, int index)
    {
        var bomb = Make(bombPrefab!, localPos, 1);
        bomb.LocalRotation = Mathx.Euler(planeInitAngle);
        bomb.TweenLocalPosition(localPos with { Z = 0 }, FallTime).SetEase(Ease.Linear).OnComplete(() => Explode(bomb, index));
    }

    void Explode(Transform bomb, int index)
    {
        var explosion = Make(bombExplosionPrefab!, bomb.LocalPosition, random.Range(0.06f, 0.15f));
        explosion.WorldObject.GetComponent<ParticleSystem>().OrNull()?.Play();
        UnitsAudioHelper.PlayUIClip("BombExplosion");
        Engine.Destroy(bomb.WorldObject);
        Invoker.Inst.InvokeDelay(() =>
        {
            if (explosion.Exists()) Engine.Destroy(explosion.WorldObject);
            if (index == 1 && !isDebug && this.Exists()) Engine.Destroy(WorldObject);
        }, ExplosionTime, DelayGroup);
    }
}
