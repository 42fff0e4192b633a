namespace Zarn;

/// <summary>
/// The dog-fight ring. It appears in the centre of the screen, follows the locked target and shows the remaining pursuit time. When the target has been
/// near the centre and gets too far from it, the ring ends the dog fight.
/// </summary>
[ExecutionOrder(StepOrder.Hud)]
public class DfmGuiControl : SceneBehaviour
{
    const float BringinSeconds = 0.5f;
    const float BringoutSeconds = 0.2f;

    /// <summary>Below this share of the pursuit time the inner ring blinks red.</summary>
    const float LowTime = 0.25f;

    /// <summary>How far the target may be from the middle of the picture.</summary>
    const float RingDegrees = 25;

    static readonly Color normalColor = UIDataUtils.ConvertColor(255, 255, 255, 255);
    static readonly Color redColor = UIDataUtils.ConvertColor(255, 40, 40, 255);

    /// <summary>The inner ring, whose fill amount is the remaining time.</summary>
    [Stored] public Image dfmInTexture;

    [Stored] public Image dfmOutTexture;

    /// <summary>The spark at the end of the fill.</summary>
    [Stored] public Image shinyImage;

    /// <summary>The pivot of the spark, in the centre of the ring.</summary>
    [Stored] public Transform shinyAnchor;

    DfmShinyEffet shinyEffect;
    DfmShinyEffet circleEffect;
    Vector3 moveVelocity;
    Vector3 scaleVelocity;
    float enterStatusTime;
    float dfmFollowSustain;
    float dfmFollowLeftTime;
    bool wasInRing; // the target, in this dog fight

    public DFMRingStatus ringStatus { get; private set; }

    static PlayerPlaneHierarchyKeeper? Keeper => BattleContext.PlayerUnitManager.OrNull()?.Keeper.OrNull() as PlayerPlaneHierarchyKeeper;

    /// <summary>The ring's scale for a distance: 1 up to 650 metres, decreasing to 0.6 at 1,850 metres.</summary>
    public static float ScaleAt(float distance) => Math.Clamp(1.2f - (distance - 50) / 3000, 0.6f, 1);

    public static void SetAlpha(Image? image, float alpha)
    {
        if (image.Exists()) image.Color = image.Color.WithAlpha(alpha);
    }

    /// <summary>True if a position is inside the ring's area. The size of the window and the zoom, which grows while the cannon fires, change nothing.</summary>
    public static bool IsTargetInDfmRing(Vector3 position) =>
        EffectView.Camera.OrNull() is { } camera && Mathx.Angle(camera.Transform.Forward, position - camera.Transform.Position) < RingDegrees;

    /// <summary>Changes the state. While pursuit time is left, <see cref="DFMRingStatus.Bringout"/> becomes <see cref="DFMRingStatus.MoveBack"/>.</summary>
    public void ChangeStatus(DFMRingStatus status)
    {
        if (status is DFMRingStatus.Idle or DFMRingStatus.Bringin or DFMRingStatus.Bringout && circleEffect.IsTweening) circleEffect.Reset();
        ringStatus = status == DFMRingStatus.Bringout && dfmFollowLeftTime > 0 ? DFMRingStatus.MoveBack : status;
        enterStatusTime = Time.Now;
        moveVelocity = Vector3.Zero;
        scaleVelocity = Vector3.Zero;
        shinyAnchor.WorldObject.SetActive(status != DFMRingStatus.Idle);
        if (status == DFMRingStatus.Idle)
        {
            dfmFollowLeftTime = 0;
            shinyEffect.StopEffect();
            return;
        }

        if (status == DFMRingStatus.Bringin) PrepareBringin();
        shinyEffect.StartEffect();
    }

    /// <param name="fill">The share of the pursuit time that is left.</param>
    public void UpdateDfmIn(float fill)
    {
        var alpha = dfmInTexture.Color.A;
        dfmInTexture.FillAmount = fill;
        shinyAnchor.LocalRotation = Mathx.Euler(0, 0, Mathx.Clamp01(fill) * 360);
        if (fill < LowTime)
            circleEffect.StartEffect();
        else if (circleEffect.IsTweening)
            circleEffect.Reset();

        dfmInTexture.Color = (fill < LowTime ? redColor : normalColor).WithAlpha(alpha);
    }

    public void OnForceQuitDfm()
    {
        if (ringStatus is DFMRingStatus.Idle or DFMRingStatus.Bringout) return;
        dfmFollowLeftTime = 0;
        ChangeStatus(DFMRingStatus.Bringout);
    }

    protected override void OnCreated()
    {
        (shinyEffect, circleEffect) = (new DfmShinyEffet(shinyImage), new DfmShinyEffet(dfmInTexture));
        SetRingAlpha(0);
        ChangeStatus(DFMRingStatus.Idle);
        Messenger.AddListener("ShowDfmRing", OnShowDfmRing);
        Messenger.AddListener("UnShowDfmRing", OnForceQuitDfm);
    }

    protected override void OnDestroyed()
    {
        Messenger.RemoveListener("ShowDfmRing", OnShowDfmRing);
        Messenger.RemoveListener("UnShowDfmRing", OnForceQuitDfm);
    }

    protected override void OnLateUpdate()
    {
        switch (ringStatus)
        {
            case DFMRingStatus.Bringin: Bringin(); break;
            case DFMRingStatus.Trace: Trace(); break;
            case DFMRingStatus.MoveBack: MoveBack(); break;
            case DFMRingStatus.Bringout: Bringout(); break;
        }
    }

    void OnShowDfmRing() => ChangeStatus(DFMRingStatus.Bringin);

    void PrepareBringin()
    {
        (Transform.LocalScale, Transform.LocalPosition) = (new Vector3(3), Vector3.Zero);
        SetRingAlpha(0);
        UpdateDfmIn(1);
        wasInRing = false;
        dfmInTexture.Enabled = dfmOutTexture.Enabled = true;
        if (Keeper.OrNull()?.PlayerPlaneAction.OrNull()?.PlaneProperty is { } plane) dfmFollowSustain = dfmFollowLeftTime = plane.DFMFollowTime;
    }

    void Bringin()
    {
        var progress = (Time.Now - enterStatusTime) / BringinSeconds;
        SetRingAlpha(Mathx.Clamp01(progress));
        if (progress < 1)
            Transform.LocalScale = new Vector3(Mathx.Lerp(3, 0.9f, progress));
        else
            ChangeStatus(DFMRingStatus.Trace);

        CountDown();
    }

    void Trace()
    {
        if (!CountDown() || !DFMStateMachine.IsRunning || Keeper.OrNull() is not { } keeper)
        {
            ChangeStatus(DFMRingStatus.Bringout);
            return;
        }

        if (keeper.PlayerPlaneAction!.LockedTarget.OrNull() is not { } target || HasLeftRing(target))
        {
            Messenger.Broadcast("DfmExit", MessengerMode.DontRequireListener); // answered by "UnShowDfmRing"
            return;
        }

        ScaleTowards(ScaleAt(Vector3.Distance(keeper.Model!.Position, target.Position)), seconds: 1);
        if (((RectTransform)Transform.Parent!).PlaceOf(target.Position) is { } place) MoveTowards(place, seconds: 0.8f);
    }

    /// <summary>True if the target was in the ring's area and no longer is. It can be locked outside, and the plane then has to turn to it first.</summary>
    bool HasLeftRing(Transform target)
    {
        var isInRing = IsTargetInDfmRing(target.Position);
        wasInRing |= isInRing;
        return wasInRing && !isInRing;
    }

    void MoveBack()
    {
        MoveTowards(Vector2.Zero, seconds: 0.2f);
        ScaleTowards(1, seconds: 0.2f);
        if (!CountDown())
            ChangeStatus(DFMRingStatus.Bringout);
        else if (Keeper.OrNull()?.PlayerPlaneAction.OrNull()?.CanDFM == true)
            ChangeStatus(DFMRingStatus.Trace);
    }

    void Bringout()
    {
        var progress = (Time.Now - enterStatusTime) / BringoutSeconds;
        SetRingAlpha(Mathx.Clamp01(1 - progress));
        ScaleTowards(2, BringoutSeconds);
        if (progress < 1) return;
        dfmInTexture.Enabled = dfmOutTexture.Enabled = false;
        ChangeStatus(DFMRingStatus.Idle);
    }

    /// <summary>Subtracts this frame from the pursuit time and shows the rest. False when none is left.</summary>
    bool CountDown()
    {
        dfmFollowLeftTime -= Time.Delta;
        if (dfmFollowLeftTime <= 0) return false;
        UpdateDfmIn(dfmFollowLeftTime / dfmFollowSustain);
        return true;
    }

    void MoveTowards(Vector2 place, float seconds) =>
        Transform.LocalPosition = Mathx.SmoothDamp(Transform.LocalPosition, new Vector3(place, 0), ref moveVelocity, seconds, Time.Delta);

    void ScaleTowards(float scale, float seconds) =>
        Transform.LocalScale = Mathx.SmoothDamp(Transform.LocalScale, new Vector3(scale), ref scaleVelocity, seconds, Time.Delta);

    void SetRingAlpha(float alpha)
    {
        SetAlpha(dfmInTexture, alpha);
        SetAlpha(dfmOutTexture, alpha);
    }
}
