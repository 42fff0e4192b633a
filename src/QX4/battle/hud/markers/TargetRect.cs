using Nexo;
using Zarn.QX4;

namespace Zarn;

/// <summary>The marker on a battle unit: its name, hit points and distance, and whether the player has locked it. <see cref="TargetRectMgr"/> places it.</summary>
public partial class TargetRect : SceneBehaviour
{
    /// <summary>Metres up to which campaigns mark planes.</summary>
    public const float findDistance = 12000;

    const float LabelFadeSeconds = 0.15f;
    const float BaseSize = 500; // metres

    /// <summary>Where markers are put that have nothing to mark.</summary>
    public static readonly Vector3 InvisiblePos = new(0, -200000, 100);

    [Stored] public Image AliasBg;
    [Stored] public Text AliasText;
    [Stored] public Image? BloodBKG;
    [Stored] public Image BloodBar;
    [Stored] public Text? DistanceText;

    /// <summary>The parts that fade out while a more important marker is in their way.</summary>
    [Stored] public CanvasGroup? Labels;

    /// <summary>All parts but the dot and the damage text.</summary>
    [Stored] public CanvasGroup Full;

    /// <summary>Stands for the unit where more important ones have the room.</summary>
    [Stored] public CanvasGroup Dot;

    [Stored] public Image DotFill;

    [Stored] public Image UnlockedMark;
    [Stored] public Image LockRect;
    [Stored] public LockRectMove? LockRectMove;

    /// <summary>Shown once the lock is complete.</summary>
    [Stored] public WorldObject? LockedLabel;

    /// <summary>Of the lock frame once the lock is complete. It is white while it flies in.</summary>
    [Stored] public Color LockedColor = Color.White;

    Transform? _targetTransform;
    bool _visible;
    bool _isCampaignMode;

    public UnitManager? UnitManager { get; private set; }

    /// <summary>Pixels, and in z the depth in front of the camera, as of the last <see cref="IsVisible"/>.</summary>
    public Vector3 ScreenPosition { get; private set; }

    public bool IsLocked { get; private set; }

    /// <summary>It marks a building or a battery.</summary>
    public bool IsOnGround { get; private set; }

    /// <summary>It marks what the battle is about, not one of many fighters, batteries or vehicles.</summary>
    public bool IsLandmark => UnitManager!.UnitType is UnitType.Building or UnitType.Airbus or UnitType.DroneCarrier or UnitType.ReliefPlanes;

    /// <summary>It marks an enemy, and not with a mere dot.</summary>
    public bool IsWholeEnemy => Full.Alpha > 0.5f && !IsMate;

    bool IsMate => BattleContext.IsPlayerTeamate(UnitManager!.Camp);

    float RankingDepth => ScreenPosition.Z - (UnitManager!.UnitType == UnitType.Building ? BaseSize : 0);

    /// <summary>Binds the marker to a unit, without the lock of its last one.</summary>
    public void InitTarget(UnitManager unit)
    {
        RefreshTarget(unit);
        UnLock();
    }

    public void Refresh()
    {
        if (UnitManager.Exists() && UnitManager.IsAlive) RefreshTarget(UnitManager);
    }

    public void RefreshTarget(UnitManager unit)
    {
        (UnitManager, _targetTransform, Transform.LocalScale) = (unit, unit.ViewRoot(), Vector3.One);
        _visible = !(BattleContext.GameMode == GameMode.LABS_NAVAL_BATTLE && unit.Keeper is BatteryHierarchyKeeper { IsOnShip: true });
        _isCampaignMode = GameModeHelper.IsCampaignMode(BattleContext.GameMode);
        IsOnGround = !_isCampaignMode && (unit.UnitType == UnitType.Building || unit.IsBattery());
        BindStatus(unit);
        ApplyPlainStyle(unit);
        if (_isCampaignMode) ApplyCampaignStyle(unit);
        else ApplyNormalStyle(unit);
        RefreshBloodColor();
    }

    /// <summary>False hides the marker until it is bound or refreshed again.</summary>
    public void SetVisible(bool visible) => _visible = visible;

    /// <summary>Whether the marker shows in this frame. If so, its contents and <see cref="ScreenPosition"/> are brought up to date.</summary>
    public bool IsVisible(Camera? camera)
    {
        var unit = UnitManager;
        if (!_visible || !_targetTransform.Exists() || !unit.Exists() || !unit.IsAlive || unit.Keeper.OrNull()?.OutOfControl == true) return false;
        if (!camera.Exists() || !IsInCamera(camera)) return false;
        ScreenPosition = camera.WorldToScreenPoint(_targetTransform.Position);
        if (ScreenPosition.Z <= 0) return false;

        BloodBar.FillAmount = unit.Action.OrNull()?.GetHpProgress() ?? 1;
        if (DistanceText.Exists())
            DistanceText.text = BattleContext.Player.Exists() ? Figures.OfDistance(Vector3.Distance(BattleContext.PlayerPosition, _targetTransform.Position)) : "";
        UpdateStatus(unit);
        if (_isCampaignMode) ShowHint(unit, camera);
        return true;
    }

    /// <summary>The marker that the player is locking comes first, then enemies, then the nearer one. Buildings come before the batteries around them.</summary>
    public bool Outranks(TargetRect other)
    {
        if (LockRect.Enabled != other.LockRect.Enabled) return LockRect.Enabled;
        return IsMate != other.IsMate ? other.IsMate : RankingDepth < other.RankingDepth;
    }

    /// <summary>One frame's step towards the whole marker, or towards a dot in its place.</summary>
    public void FadeDetails(bool show)
    {
        Full.Alpha += (show ? 1 : -1) * Time.UnscaledDelta / LabelFadeSeconds;
        Dot.Alpha = 1 - Full.Alpha;
        DotFill.Color = UnlockedMark.Color;
    }

    /// <summary>One frame's step towards showing or hiding the labels.</summary>
    public void FadeLabels(bool show)
    {
        if (Labels.Exists()) Labels.Alpha += (show ? 1 : -1) * Time.UnscaledDelta / LabelFadeSeconds;
    }

    /// <summary>The lock frame flies in for <paramref name="time"/> seconds, and then calls back.</summary>
    public void Locking(float distance, float time, Action? callback)
    {
        ShowLock(hasFrame: true, isLocked: false);
        if (LockRectMove.Exists()) LockRectMove.StartMove(distance, time, callback);
        else callback?.Invoke();
    }

    public void Locked()
    {
        LockRectMove.OrNull()?.ResetToNormal();
        ShowLock(hasFrame: true, isLocked: true);
        UnitsAudioHelper.PlayUIClip("MissileLocked");
    }

    public void UnLock()
    {
        LockRectMove.OrNull()?.ResetToNormal();
        ShowLock(hasFrame: false, isLocked: false);
    }

    protected override void OnCreated()
    {
        if (!LockRectMove.Exists()) LockRectMove = WorldObject.GetComponentInChildren<LockRectMove>();
        IsPilotHurtIconVisible = false;

        // Once for its life: subscribing allocates, and markers are switched on and off all the time.
        Messenger<UnitManager, string>.AddListener(MessengerName.ShowDamageText, OnShowDamageText);
    }

    protected override void OnDestroyed() => Messenger<UnitManager, string>.RemoveListener(MessengerName.ShowDamageText, OnShowDamageText);

    bool IsInCamera(Camera camera)
    {
        if (!_isCampaignMode) return true;
        var distance = Vector3.Distance(camera.Transform.Position, _targetTransform!.Position);
        if (BattleContext.GameMode == GameMode.NEXO_AirIntercept && !BattlefieldMgr.Inst.LuaIsTargetRectVisible(UnitManager!, distance)) return false;
        return UnitManager!.UnitType != UnitType.Plane || distance <= findDistance;
    }

    void ShowLock(bool hasFrame, bool isLocked)
    {
        (LockRect.Enabled, UnlockedMark.Enabled, IsLocked) = (hasFrame, !isLocked, isLocked);
        LockRect.Tint = isLocked ? LockedColor : Color.White;
        LockedLabel.OrNull()?.SetActive(isLocked);
        RefreshBloodColor();
    }
}
