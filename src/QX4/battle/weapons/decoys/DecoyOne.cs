namespace Zarn;

/// <summary>
/// A flare of a decoy salvo: it slows down, falls, burns out and returns to its pool. <see cref="MissileTrace"/> handles its effect on missiles.
/// </summary>
public class DecoyOne : SceneBehaviour
{
    // Seconds at full brightness, of fading, and for the last smoke to clear.
    const float BurnTime = 5;
    const float FadeTime = 2;
    const float LingerTime = 1;

    (ParticleSystem System, float Opacity)[] particleSystemArr = [];
    float glowOpacity;
    bool move;
    float passTime;
    float fadeStartTime;
    float initSpeed;
    Vector3 initSpeedDir;

    // Metres a second squared: upwards, and along the launch direction.
    [Stored] public float vertAcc = -9.8f;
    [Stored] public float forwardAcc = -10;

    // Its light and the ribbon of its smoke, which end with the particles.
    [Stored] public Glow Glow;
    [Stored] public TrailRenderer Trail;

    /// <summary>The plane that released it.</summary>
    public int AttackerHashCode { get; private set; }

    /// <param name="initSpeedVec">Metres a second in the world.</param>
    public void StartMove(int attackerHashCode, int weaponId, Vector3 initSpeedVec)
    {
        AttackerHashCode = attackerHashCode;
        initSpeed = initSpeedVec.Length();
        initSpeedDir = Mathx.Normalize(initSpeedVec);
        move = true;
        passTime = 0;
        fadeStartTime = BurnTime;
        SetAlpha(1);
        if (initSpeedDir != Vector3.Zero) Transform.Rotation = Mathx.LookRotation(initSpeedDir);
    }

    /// <summary>Starts fading now.</summary>
    [PublicApi]
    public void FinishMove() => fadeStartTime = MathF.Min(fadeStartTime, passTime);

    /// <param name="tmpAlpha">The decoy's brightness: 1 as in its template, 0 burnt out.</param>
    public void SetAlpha(float tmpAlpha)
    {
        foreach (var (particles, opacity) in particleSystemArr) particles.StartColor = particles.StartColor.WithAlpha(opacity * tmpAlpha);
        Glow.Color = Glow.Color.WithAlpha(glowOpacity * tmpAlpha);
        Trail.Emits = tmpAlpha > 0.5f;
    }

    protected override void OnCreated()
    {
        particleSystemArr = [.. WorldObject.GetComponentsInChildren<ParticleSystem>(includeInactive: true).Select(system => (system, system.StartColor.A))];
        glowOpacity = Glow.Color.A;
    }

    protected override void OnUpdate()
    {
        if (!move) return;
        passTime += Time.Delta;
        var step = (initSpeedDir * MathF.Max(initSpeed + forwardAcc * passTime, 0) + Vector3.UnitY * (vertAcc * passTime)) * Time.Delta;
        Transform.Position += step;
        if (step.LengthSquared() > 0.01f) Transform.Rotation = Mathx.LookRotation(step);

        var fading = passTime - fadeStartTime;
        if (fading > 0) SetAlpha(Mathx.Clamp01(1 - fading / FadeTime));
        if (fading < FadeTime + LingerTime) return;
        move = false;
        GenericPoolManager<DecoyOne>.DestroyPooled(this);
    }
}
