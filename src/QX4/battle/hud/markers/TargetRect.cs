using Nexo;
using Zarn.QX4;

namespace Zarn;

/// <summary>The marker of a battle unit, with its name, hit points, distance and lock. <see cref="TargetRectMgr"/> positions it.</summary>
public partial class TargetRect : SceneBehaviour
{
    /// <summary>Largest distance in metres at which planes are marked in campaigns.</summary>
    public const float findDistance = 12000;

    const float LabelFadeSeconds = 0.15f;
    const float BaseSize = 500; // metres

    /// <summary>The position of hidden markers.</summary>
    public static readonly Vector3 InvisiblePos = new(0, -200000, 100);

    [Stored] public Image AliasBg;
    [Stored] public Text AliasText;
    [Stored] public Image? BloodBKG;
    [Stored] public Image BloodBar;
    [Stored] public Text? DistanceText;

    /// <summary>The parts that fade out while a more important marker is in the way.</summary>
    [Stored] public CanvasGroup? Labels;

    /// <summary>All parts except the dot and the damage text.</summary>
    [Stored] public CanvasGroup Full;

    /// <summary>The dot that replaces the marker where more important ones need the space.</summary>
    [Stored] public CanvasGroup Dot;

    [Stored] public Image DotFill;

    [Stored] public Image UnlockedMark;
    [Stored] public Image LockRect;
    [Stored] public LockRectMove? LockRectMove;

    /// <summary>Shown when the lock is complete.</summary>
    [Stored] public WorldObject? LockedLabel;

    /// <summary>Colour of the lock frame when the lock is complete. It is white during the animation.</summary>
    [Stored] public Color LockedColor = Color.White;

    Transform? _targetTransform;
    bool _visible;
    bool _isCampaignMode;

    public UnitManager? UnitManager { get; private set; }

    /// <summary>The position in pixels, with the distance from the camera in z. Updated by <see cref="IsVisible"/>.</summary>
    public Vector3 ScreenPosition { get; private set; }

    public bool IsLocked { get; private set; }

    /// <summary>True for buildings and batteries.</summary>
    public bool IsOnGround { get; private set; }

    /// <summary>True for the main units of a battle, as opposed to fighters, batteries and vehicles.</summary>
    public bool IsLandmark => UnitManager!.UnitType is UnitType.Building or UnitType.Airbus or UnitType.DroneCarrier or UnitType.ReliefPlanes;

    /// <summary>True for an enemy's marker that isn't reduced to a dot.</summary>
    public bool IsWholeEnemy => Full.Alpha > 0.5f && !IsMate;

    bool IsMate => BattleContext.IsPlayerTeamate(UnitManager!.Camp);

    float RankingDepth => ScreenPosition.Z - (UnitManager!.UnitType == UnitType.Building ? BaseSize : 0);

    /// <summary>Sets the unit and clears the lock.</summary>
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

    /// <summary>Set it to false to hide the marker until it is initialised or refreshed again.</summary>
    public void SetVisible(bool visible) => _visible = visible;

    /// <summary>True if the marker is visible in this frame. In that case its contents and <see cref="ScreenPosition"/> are updated.</summary>
    public bool IsVisible(Camera? camera)
    {
        var unit = UnitManager;
        if (!_visible || !_targetTransform.Exists() || !unit.Exists() || !unit.IsAlive || unit.Keeper.OrNull()?.OutOfControl == true) return false;
        if (!camera.Exists() || !IsInCamera(camera)) return false;
        ScreenPosition = camera.WorldToScreenPoint(_targetTransform.Position);
        if (ScreenPosition.Z <= 0 || HudPlaces.IsBehindInstruments(_targetTransform.Position)) return false;

        BloodBar.FillAmount = unit.Action.OrNull()?.GetHpProgress() ?? 1;
        if (DistanceText.Exists())
            DistanceText.text = BattleContext.Player.Exists() ? Figures.OfDistance(Vector3.Distance(BattleContext.PlayerPosition, _targetTransform.Position)) : "";
        UpdateStatus(unit);
        if (_isCampaignMode) ShowHint(unit, camera);
        return true;
    }

    /// <summary>
    /// True if this marker has priority over another one. The unit that the player is locking comes first, then enemies, then nearer units. Buildings
    /// come before the batteries around them.
    /// </summary>
    public bool Outranks(TargetRect other)
    {
        if (LockRect.Enabled != other.LockRect.Enabled) return LockRect.Enabled;
        return IsMate != other.IsMate ? other.IsMate : RankingDepth < other.RankingDepth;
    }

    /// <summary>Fades one step towards the whole marker or towards the dot.</summary>
    public void FadeDetails(bool show)
    {
        Full.Alpha += (show ? 1 : -1) * Time.UnscaledDelta / LabelFadeSeconds;
        Dot.Alpha = 1 - Full.Alpha;
        DotFill.Color = UnlockedMark.Color;
    }

    /// <summary>Fades the labels in or out by one step.</summary>
    public void FadeLabels(bool show)
    {
        if (Labels.Exists()) Labels.Alpha += (show ? 1 : -1) * Time.UnscaledDelta / LabelFadeSeconds;
    }

    /// <summary>Animates the lock frame for <paramref name="time"/> seconds and then calls back.</summary>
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
