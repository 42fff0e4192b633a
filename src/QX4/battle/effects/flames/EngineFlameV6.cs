/*
 * Moves a flame's mesh length and particle values smoothly towards targets that belong to a speed
 * status. ChangeSpeedStatus sets these targets, and OnUpdate, through UpdateEffect, takes one step
 * towards them per frame. The status comes from Messenger events or from SetEmitterLocalVelocity.
 * The particle updaters don't exist before InitData runs in OnStart; until then only the length
 * can respond. Events affect only flames marked as the player's, and during a battle only those
 * are animated.
 */
namespace Zarn;

/// <summary>An engine flame whose length depends on whether the plane accelerates or slows down.</summary>
public class EngineFlameV6 : IEngineFlame
{
    // Factors for its length.
    public const float fix_NormalScaleZ = 1, fix_MaxScaleZ = 2.2f, fix_MinScaleZ = 0.5f;

    // The ring: seconds that its particles live, and their opacity.
    public const float fix_NormalCircleMoveSLT = 0.4f, fix_SpeedUpCircleMoveSLT = 0.6f, fix_SpeedDownMoveSLT = 0.1f;
    public const float fix_NormalCircleMoveSCA = 50 / 255f, fix_SpeedUpCircleMoveSCA = 120 / 255f, fix_SpeedDownMoveSCA = 50 / 255f;

    // The tongues: seconds that they live, and their metres a second.
    public const float fix_NormalEngineMainSLT = 0.55f, fix_SpeedUpEngineMainSLT = 0.55f, fix_SpeedDownEngineMainSLT = 0.25f;
    public const float fix_NormalEngineMainSS = -7, fix_SpeedUpEngineMainSS = -15, fix_SpeedDownEngineMainSS = -5;

    /// <summary>The flame for each speed status.</summary>
    static readonly Burning[] burnings =
    [
        new(fix_NormalScaleZ, fix_NormalCircleMoveSLT, fix_NormalCircleMoveSCA, fix_NormalEngineMainSLT, fix_NormalEngineMainSS),
        new(fix_MaxScaleZ, fix_SpeedUpCircleMoveSLT, fix_SpeedUpCircleMoveSCA, fix_SpeedUpEngineMainSLT, fix_SpeedUpEngineMainSS),
        new(fix_MinScaleZ, fix_SpeedDownMoveSLT, fix_SpeedDownMoveSCA, fix_SpeedDownEngineMainSLT, fix_SpeedDownEngineMainSS),
    ];

    // Stretched along their z axes.
    [Stored] public Transform? meshOut;
    [Stored] public Transform? meshIn;
    [Stored] public Transform? meshOutline;

    /// <summary>The ring around the nozzle.</summary>
    [Stored] public ParticleSystem? circleMove;

    /// <summary>The main part of the flame.</summary>
    [Stored] public ParticleSystem? engineMainV5;

    /// <summary>
    /// Null until InitData runs, and afterwards too if the particle system isn't assigned. The
    /// setters and UpdateEffect then skip it.
    /// </summary>
    PSStartLifeTimeCurveUpdater? circleMoveSLTCurveUpdater;
    PSStartColorAplhaUpdater? circleMoveSCAUpdater;
    PSStartLifeTimeCurveUpdater? engineMainSLTCurveUpdater;
    PSStartSpeedCurveUpdater? engineMainSSCurveUpdater;
    /// <summary>
    /// The smoothed length without flicker. Stretch applies the flicker to the meshes only, so it
    /// never feeds back into the smoothing.
    /// </summary>
    float majorScaleZ = 1;
    float targetScaleZ = 1;
    float scaleZVelocity;
    /// <summary>
    /// Approximate smoothing time in seconds. It stays at 1 until the first change between two
    /// statuses other than None.
    /// </summary>
    float scaleZVelocityTime = 1;
    bool isCurrentPlayerPlane;
    LookRandom flicker;

    /// <summary>
    /// Starts as Normal, the enum's zero value, so ChangeSpeedStatus returns early in a first
    /// OnEnabled. InitData therefore sets the normal particle targets itself.
    /// </summary>
    protected SpeedStatus curSpeedStatus { get; private set; }

    public override void SetPlaneOwner(bool isCurrentPlayerPlane) => this.isCurrentPlayerPlane = isCurrentPlayerPlane;

    public override void SetEmitterLocalVelocity(SpeedStatus newStatus)
    {
        // Gets past the equality check in ChangeSpeedStatus, so that the targets are set again
        // even for an unchanged status. The smoothing time keeps its last value, because the
        // change starts from None.
        curSpeedStatus = SpeedStatus.None;
        ChangeSpeedStatus(newStatus);
    }

    public void SetCircleMoveStartLifeTime(float val) => circleMoveSLTCurveUpdater?.SetTargetVal(val);

    public void SetCircleMoveStartColorAlpha(float val) => circleMoveSCAUpdater?.SetTargetVal(val);

    public void SetEngineMainStartLifeTime(float val) => engineMainSLTCurveUpdater?.SetTargetVal(val);

    public void SetEngineMainStartSpeed(float val) => engineMainSSCurveUpdater?.SetTargetVal(val);

    public virtual void ChangeSpeedStatus(SpeedStatus newStatus)
    {
        if (newStatus == curSpeedStatus) return;
        // Speeding up stretches the flame faster than the other changes take: 0.2 against 0.5
        // seconds.
        if (curSpeedStatus != SpeedStatus.None && newStatus != SpeedStatus.None) scaleZVelocityTime = newStatus == SpeedStatus.SpeedUp ? 0.2f : 0.5f;
        curSpeedStatus = newStatus;
        scaleZVelocity = 0;
        targetScaleZ = 1;
        // None must not reach the table: its value is 3, but the last index is 2. The length
        // returns to 1, while the particle targets stay as they were.
        if (newStatus == SpeedStatus.None) return;

        var burning = burnings[(int)newStatus];
        targetScaleZ = burning.Length;
        SetCircleMoveStartLifeTime(burning.RingLifetime);
        SetCircleMoveStartColorAlpha(burning.RingAlpha);
        SetEngineMainStartLifeTime(burning.MainLifetime);
        SetEngineMainStartSpeed(burning.MainSpeed);
    }

    protected override void OnCreated()
    {
        flicker = LookRandom.New();
        // The events don't say which plane they concern, so Follow filters them. Listening lasts
        // from creation to destruction, so a disabled flame changes its status too.
        Messenger.AddListener("InAdjustSpeed", OnAdjustSpeed);
        Messenger.AddListener("NormalSpeed", OnAdjustSpeed);
        Messenger.AddListener("InUpSpeed", OnUpSpeed);
        Messenger.AddListener("InDownSpeed", OnDownSpeed);
    }

    protected override void OnDestroyed()
    {
        // Mirrors OnCreated. A listener left behind would still be called after the flame is
        // destroyed.
        Messenger.RemoveListener("InAdjustSpeed", OnAdjustSpeed);
        Messenger.RemoveListener("NormalSpeed", OnAdjustSpeed);
        Messenger.RemoveListener("InUpSpeed", OnUpSpeed);
        Messenger.RemoveListener("InDownSpeed", OnDownSpeed);
    }

    protected override void OnEnabled()
    {
        // Resets the length at once instead of smoothly, so that a flame switched on again doesn't
        // show its previous stretch.
        targetScaleZ = majorScaleZ = 1;
        Stretch(flickers: false);
        ChangeSpeedStatus(SpeedStatus.Normal);
    }

    protected override void OnStart() => InitData();

    protected override void OnUpdate()
    {
        if (TimeEx.IsPaused || (BattleManager.Exist && !isCurrentPlayerPlane)) return;
        UpdateEffect();
    }

    protected virtual void InitData()
    {
        var normal = burnings[(int)SpeedStatus.Normal];
        if (circleMove.Exists())
        {
            circleMoveSLTCurveUpdater = new PSStartLifeTimeCurveUpdater(circleMove);
            circleMoveSCAUpdater = new PSStartColorAplhaUpdater(circleMove);
            SetCircleMoveStartLifeTime(normal.RingLifetime);
            SetCircleMoveStartColorAlpha(normal.RingAlpha);
        }

        if (engineMainV5.Exists())
        {
            engineMainSLTCurveUpdater = new PSStartLifeTimeCurveUpdater(engineMainV5);
            engineMainSSCurveUpdater = new PSStartSpeedCurveUpdater(engineMainV5);
            SetEngineMainStartLifeTime(normal.MainLifetime);
            SetEngineMainStartSpeed(normal.MainSpeed);
        }
    }

    protected virtual void UpdateEffect()
    {
        majorScaleZ = Mathx.SmoothDamp(majorScaleZ, targetScaleZ, ref scaleZVelocity, scaleZVelocityTime, Time.Delta);
        Stretch(flickers: true);
        circleMoveSLTCurveUpdater?.UpdateValue();
        circleMoveSCAUpdater?.UpdateValue();
        engineMainSLTCurveUpdater?.UpdateValue();
        engineMainSSCurveUpdater?.UpdateValue();
    }

    void OnAdjustSpeed() => Follow(SpeedStatus.Normal);

    void OnUpSpeed() => Follow(SpeedStatus.SpeedUp);

    void OnDownSpeed() => Follow(SpeedStatus.SpeedDown);

    void Follow(SpeedStatus status)
    {
        if (isCurrentPlayerPlane) ChangeSpeedStatus(status);
    }

    void Stretch(bool flickers)
    {
        Stretch(meshOut, flickers ? 0.03f : 0);
        Stretch(meshOutline, flickers ? 0.05f : 0);
        Stretch(meshIn, flickers ? 0.05f : 0);
    }

    void Stretch(Transform? mesh, float unrest)
    {
        // Replaces only z and keeps the mesh's width. With a length of 2.2 and an unrest of 0.05,
        // z lies between 2.09 and 2.31.
        if (mesh.Exists()) mesh.LocalScale = mesh.LocalScale with { Z = majorScaleZ * flicker.Range(1 - unrest, 1 + unrest) };
    }

    readonly record struct Burning(float Length, float RingLifetime, float RingAlpha, float MainLifetime, float MainSpeed);
}
