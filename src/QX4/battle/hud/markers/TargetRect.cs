using Nexo;
using Zarn.QX4;

namespace Zarn;

/// <summary>The marker of a battle unit, with its name, hit points, distance and lock. <see cref="TargetRectMgr"/> positions it.</summary>
public partial class TargetRect : SceneBehaviour
{
    /// <summary>Largest distance in metres at which planes are marked in campaigns.</summary>
    public const float findDistance = 12000;

    const float FadeSeconds = 0.15f;

    /// <summary>What has made room for something stays hidden for so long, because parts that come and go all the time disturb more than missing ones.</summary>
    const float LeastHiddenSeconds = 0.8f;

    /// <summary>By how much nearer a whole marker counts than a dot, so that units at equal distances don't take turns.</summary>
    const float WholeBonus = 0.85f;

    // Areas relative to the marker's middle, in canvas units.
    static readonly Rect markArea = new(-38, -62, 76, 102);
    static readonly Rect markAreaWithIcon = new(-96, -62, 134, 102);
    static readonly Rect dotArea = new(-10, -10, 20, 20);
    static readonly Rect dotAreaWithIcon = new(-16, -16, 32, 32);
    static readonly Rect distanceArea = new(-36, -90, 72, 28);
    static readonly Rect lockedArea = new(-62, -126, 124, 64); // with the distance
    static readonly Rect lockedAreaAbove = new(-62, 106, 124, 32); // where the picture ends below the marker
    const float LockedBelow = -108; // of the label's middle
    const float LockedAbove = 122;
    const float NameBottom = 46;
    const float NameHeight = 36;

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

    /// <summary>Makes vehicles, buildings and flag carriers known as dots too.</summary>
    [Stored] public Image DotIcon;

    [Stored] public Image UnlockedMark;
    [Stored] public Image LockRect;
    [Stored] public LockRectMove? LockRectMove;

    /// <summary>Shown when the lock is complete.</summary>
    [Stored] public WorldObject? LockedLabel;

    /// <summary>Colour of the lock frame when the lock is complete. It is white during the animation.</summary>
    [Stored] public Color LockedColor = Color.White;

    Transform? targetTransform;
    bool visible;
    bool isCampaignMode;
    float dotAlpha = 1;
    double markReturnTime;
    double labelsReturnTime;
    float nameWidth;
    string measuredName = "";

    public UnitManager? UnitManager { get; private set; }

    /// <summary>The position in pixels, with the distance from the camera in z. Updated by <see cref="IsVisible"/>.</summary>
    public Vector3 ScreenPosition { get; private set; }

    public bool IsLocked { get; private set; }

    /// <summary>True for buildings and batteries.</summary>
    public bool IsOnGround { get; private set; }

    /// <summary>True for the main units of a battle, as opposed to fighters, batteries and vehicles.</summary>
    public bool IsLandmark => UnitManager!.UnitType is UnitType.Building or UnitType.Airbus or UnitType.DroneCarrier or UnitType.ReliefPlanes;

    bool IsMate => BattleContext.IsPlayerTeamate(UnitManager!.Camp);

    float RankingDepth => (ScreenPosition.Z - (UnitManager!.UnitType == UnitType.Building ? BaseSize : 0)) * (Full.Alpha > 0.5f ? WholeBonus : 1);

    Rect NameArea
    {
        get
        {
            if (measuredName != AliasText.text) (measuredName, nameWidth) = (AliasText.text, AliasText.text == "" ? 0 : AliasText.PreferredWidth);
            return new Rect(-nameWidth / 2, NameBottom, nameWidth, NameHeight);
        }
    }

    /// <summary>The kinds that the brackets must not cover. Those of an enemy may lie on a panel, which then becomes faint.</summary>
    HudKind MarkYieldsTo =>
        HudKind.Message | HudKind.Target | HudKind.Label | (IsMate ? HudKind.Panel : 0) | (IsLandmark ? 0 : HudKind.Enemy | HudKind.Mate | HudKind.Sign);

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
        UnitManager = unit;
        targetTransform = unit.ViewRoot();
        Transform.LocalScale = Vector3.One;
        visible = !(BattleContext.GameMode == GameMode.LABS_NAVAL_BATTLE && unit.Keeper is BatteryHierarchyKeeper { IsOnShip: true });
        isCampaignMode = GameModeHelper.IsCampaignMode(BattleContext.GameMode);
        IsOnGround = !isCampaignMode && (unit.UnitType == UnitType.Building || unit.IsBattery());
        BindStatus(unit);
        ApplyPlainStyle(unit);
        if (isCampaignMode) ApplyCampaignStyle(unit);
        else ApplyNormalStyle(unit);
        RefreshBloodColor();
    }

    /// <summary>Set it to false to hide the marker until it is initialised or refreshed again.</summary>
    public void SetVisible(bool visible) => this.visible = visible;

    /// <summary>True if the marker is visible in this frame. In that case its contents and <see cref="ScreenPosition"/> are updated.</summary>
    public bool IsVisible(Camera? camera)
    {
        var unit = UnitManager;
        if (!visible || !targetTransform.Exists() || !unit.Exists() || !unit.IsAlive || unit.Keeper.OrNull()?.OutOfControl == true) return false;
        if (!camera.Exists() || !IsInCamera(camera)) return false;
        ScreenPosition = camera.WorldToScreenPoint(targetTransform.Position);
        if (ScreenPosition.Z <= 0 || HudPlaces.IsBehindInstruments(targetTransform.Position)) return false;

        BloodBar.FillAmount = unit.Action.OrNull()?.GetHpProgress() ?? 1;
        if (DistanceText.Exists())
            DistanceText.text = BattleContext.Player.Exists() ? Figures.OfDistance(Vector3.Distance(BattleContext.PlayerPosition, targetTransform.Position)) : "";
        UpdateStatus(unit);
        if (isCampaignMode) ShowHint(unit, camera);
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

    /// <summary>Shows as much of the marker as there is room for, and takes that room: all of it, the brackets, a dot, or nothing.</summary>
    /// <param name="place">The marker's position in canvas units.</param>
    /// <param name="mayBeWhole">False if enough other markers are whole. Landmarks and the unit that the player is locking ignore it.</param>
    /// <param name="bottom">The y of the screen's lower edge.</param>
    /// <returns>Whether it is whole.</returns>
    public bool Arrange(Vector2 place, HudRoom room, bool mayBeWhole, float bottom)
    {
        var isTarget = LockRect.Enabled;
        var isLabelAbove = place.Y + lockedArea.Min.Y < bottom;
        var figuresArea = !IsLocked ? distanceArea : isLabelAbove ? lockedAreaAbove : lockedArea;
        var mark = At(WhatBg.WorldObject.ActiveSelf ? markAreaWithIcon : markArea, place);
        var name = At(NameArea, place);
        var figures = At(figuresArea, place);
        if (isTarget)
        {
            Full.Alpha = 1;
            markReturnTime = 0;
            labelsReturnTime = 0;
        }
        else Full.Alpha = Calm(Full.Alpha, mayBeWhole || IsLandmark ? room.Fade(Full.Alpha, mark, MarkYieldsTo) : Faded(Full.Alpha), ref markReturnTime);

        ShowDot(place, room);
        if (Labels.Exists())
        {
            var yieldsTo = isTarget ? HudKind.Message : IsLandmark ? HudKind.All & ~HudKind.Arrow : HudKind.All;
            Labels.Alpha = Calm(Labels.Alpha, MathF.Min(room.Fade(Labels.Alpha, name, yieldsTo), room.Fade(Labels.Alpha, figures, yieldsTo)), ref labelsReturnTime);
        }

        if (IsLocked && LockedLabel.Exists())
        {
            LockedLabel.SetActive(Labels.OrNull() is not { Alpha: 0 }); // it goes with the distance, which only a message hides
            LockedLabel.Transform.LocalPosition = new Vector3(0, isLabelAbove ? LockedAbove : LockedBelow, 0);
        }

        if (Full.Alpha == 0) return false;
        room.Take(mark, isTarget ? HudKind.Target : IsMate ? HudKind.Mate : HudKind.Enemy);
        if (Labels.OrNull() is not { Alpha: 0 })
        {
            var kind = isTarget ? HudKind.Target : IsLandmark ? HudKind.Sign : HudKind.Label;
            room.Take(name, kind);
            room.Take(figures, kind);
        }

        return true;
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

    static float Faded(float alpha) => MathF.Max(alpha - Time.UnscaledDelta / FadeSeconds, 0);

    /// <summary>Lets a part that has begun to fade go on until it is hidden, and stay so for a while.</summary>
    static float Calm(float alpha, float next, ref double returnTime)
    {
        if (next < alpha) returnTime = Time.UnscaledNow + LeastHiddenSeconds;
        return Time.UnscaledNow < returnTime ? MathF.Min(next, Faded(alpha)) : next;
    }

    void ShowDot(Vector2 place, HudRoom room)
    {
        var (hasIcon, area) = WhatBg.WorldObject.ActiveSelf ? (true, dotAreaWithIcon) : (false, dotArea);
        dotAlpha = room.Fade(dotAlpha, At(area, place), HudKind.Message | HudKind.Panel | HudKind.Target | HudKind.Label | HudKind.Sign);
        (Dot.Alpha, Dot.Transform.LocalScale) = (dotAlpha * (1 - Full.Alpha), new Vector3(area.Width / dotArea.Width));
        DotFill.Color = UnlockedMark.Color;
        DotIcon.Enabled = hasIcon;
        DotIcon.Sprite = WhatIcon.Sprite;
    }

    static Rect At(Rect area, Vector2 place) => new(area.Min + place, area.Size);

    bool IsInCamera(Camera camera)
    {
        if (!isCampaignMode) return true;
        var distance = Vector3.Distance(camera.Transform.Position, targetTransform!.Position);
        if (BattleContext.GameMode == GameMode.NEXO_AirIntercept && !BattlefieldMgr.Inst.LuaIsTargetRectVisible(UnitManager!, distance)) return false;
        return UnitManager!.UnitType != UnitType.Plane || distance <= findDistance;
    }

    void ShowLock(bool hasFrame, bool isLocked)
    {
        LockRect.Enabled = hasFrame;
        UnlockedMark.Enabled = !isLocked;
        IsLocked = isLocked;
        LockRect.Tint = isLocked ? LockedColor : Color.White;
        LockedLabel.OrNull()?.SetActive(isLocked);
        RefreshBloodColor();
    }
}
