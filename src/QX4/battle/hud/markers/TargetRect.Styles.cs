/*
 * Gives a marker the sprites, colours, sizes and name that fit its unit. RefreshTarget first calls
 * ApplyPlainStyle, then ApplyCampaignStyle or ApplyNormalStyle, which override parts of it, and
 * finally RefreshBloodColor. This order matters: types without a case of their own keep the plain
 * look, and the normal style reads the colour that the plain one has set. Later, ShowHint may
 * replace the name while a campaign marker is visible, and a change of the lock calls
 * RefreshBloodColor again.
 */
using Zarn.QX4;

namespace Zarn;

/// <summary>The style of markers for each type of unit. Campaigns have their own.</summary>
public partial class TargetRect
{
    const string CampaignMark = "Mark_20231206test1";
    const string CampaignLock = "Mark_20231206test2";
    const string NormalLock = "Lock_on_1";

    static readonly Vector2 vehicleMarkSize = new(100, 100);

    [Stored] public Color MateAliasColor = Color.White;
    [Stored] public Color OppoAliasColor = Color.White;

    /// <summary>The colour for the names of the player's own wingmen.</summary>
    [Stored] public Color WingmanAliasColor = Color.White;

    [Stored] public Color CannonBatteryColor = new(1, 235 / 255f, 4 / 255f);

    // Of the hit point bar.
    [Stored] public Color MateColor = new(65 / 255f, 160 / 255f, 215 / 255f);
    [Stored] public Color OppoColor = new(1, 0, 0);

    [Stored] public Color MateUnlockedMarkColor = new(65 / 255f, 160 / 255f, 215 / 255f);
    [Stored] public Color OppoUnlockedMarkColor = new(1, 0, 0);

    /// <summary>The background of <see cref="WhatIcon"/>, and its parent.</summary>
    [Stored] public Image WhatBg;

    [Stored] public Image WhatIcon;

    public void SetAlias(string alias)
    {
        AliasText.text = alias;
        // Without a name, the background would remain as an empty box.
        AliasBg.Enabled = !string.IsNullOrEmpty(alias);
    }

    public void SetAliasColor(Color color) => AliasText.Color = color;

    /// <summary>Shows the icon of the unit's type. An empty name hides it.</summary>
    public void SetIcon(string? icon, string? iconBg)
    {
        WhatIcon.ShowSprite(icon);
        WhatBg.ShowSprite(iconBg);
        // The icon is a child of WhatBg, so the object must be active even if only the icon has a
        // sprite. Arrange and ShowDot also read this active state to decide whether the marker
        // needs the larger area with an icon.
        WhatBg.WorldObject.SetActive(WhatIcon.Enabled || WhatBg.Enabled);
    }

    public void SetStyleInCampaignMode(float bloodScale, Color bloodColor, string alias, Color aliasColor,
        string tagIcon, Vector2? tagIconSize, Color tagIconColor, string lockIcon, Vector2? lockIconSize = null)
    {
        // A scale of 0 makes the bar's background vanish, as for relief planes and the drone
        // carrier.
        SetBloodScale(bloodScale);
        BloodBar.Color = bloodColor;
        SetAlias(alias);
        SetAliasColor(aliasColor);
        SetLockSprite(tagIcon, tagIconColor);
        // Has to follow SetLockSprite, which sets the sprite's native size and would undo this
        // one. Null keeps the native size.
        if (tagIconSize != null) Resize(UnlockedMark, tagIconSize.Value);

        LockRect.Sprite = HudSprites.Get(lockIcon);
        if (lockIconSize == null) return;
        Resize(LockRect, lockIconSize.Value);
        // LockRectMove multiplies its animation by the scale it remembered when it was created.
        // Without this call, the next animation would bring that scale back and the frame would
        // miss the requested size.
        LockRectMove.OrNull()?.ChangeOriginScale(Vector3.One);
    }

    /// <summary>
    /// The scale is reset too, so that the size alone decides how large the image is.
    /// </summary>
    static void Resize(Image image, Vector2 size) => (image.RectTransform.SizeDelta, image.Transform.LocalScale) = (size, Vector3.One);

    /// <summary>Resets a marker to the plain style, so that a pooled one keeps nothing of its last unit.</summary>
    void ApplyPlainStyle(UnitManager unit)
    {
        var isMate = BattleContext.IsPlayerTeamate(unit.Camp);
        BloodBar.Color = isMate ? MateColor : OppoColor;
        SetBloodScale(1);
        SetLockSprite("Mark_1", isMate ? MateUnlockedMarkColor : OppoUnlockedMarkColor);
        SetAlias("");
        SetAliasColor(isMate ? MateAliasColor : OppoAliasColor);
    }

    void ApplyNormalStyle(UnitManager unit)
    {
        var isMate = BattleContext.IsPlayerTeamate(unit.Camp);
        // The side's colour, just set by ApplyPlainStyle. It is kept here because SetLockSprite
        // always needs a colour, even where only the sprite changes.
        var markColor = UnlockedMark.Color;
        switch (unit.UnitType)
        {
            case UnitType.Plane:
                var isTutorial = BattleContext.GameMode == GameMode.TUTORIAL;
                if (unit.IsDarkBoss()) SetLockSprite("Mark_2", OppoUnlockedMarkColor);
                // In the tutorial, planes get a general name in the opponents' colour instead of
                // their nickname.
                SetAlias(isTutorial ? LanguageManager.GetValue("EnemyPlane") : unit.NickName);
                if (isTutorial) SetAliasColor(OppoAliasColor);
                break;
            case UnitType.CannonBattery or UnitType.MissileBattery or UnitType.MissileVehicle:
                // In naval battles, batteries and missile vehicles of both sides get one common
                // colour, so there the mark doesn't tell the side.
                SetLockSprite("Mark_3", BattleContext.GameMode == GameMode.LABS_NAVAL_BATTLE ? CannonBatteryColor : markColor);
                SetBloodScale(0.65f);
                break;
            case UnitType.Building:
                SetLockSprite("Mark_4", markColor);
                SetIcon("Icon_Base", HudSprites.BadgeOf(isMate));
                SetAlias(isMate ? "" : LanguageManager.GetValue("Target"));
                break;
        }
    }

    void ApplyCampaignStyle(UnitManager unit)
    {
        // Set in both directions, because a pooled marker may have served relief planes before.
        AliasText.VerticalOverflow = unit.UnitType == UnitType.ReliefPlanes ? VerticalOverflow.Overflow : VerticalOverflow.Truncate;
        switch (unit.UnitType)
        {
            // This case must stand before the next one, which takes the remaining planes as
            // enemies. A plane with a parent is a wingman and gets its own name colour.
            case UnitType.Plane when BattleContext.IsPlayerTeamate(unit.Camp):
                Friend(0.5f, unit.NickName, unit.ParentHashCode > 0 ? WingmanAliasColor : MateAliasColor, CampaignMark, CampaignLock);
                break;
            case UnitType.Plane or UnitType.CannonBattery or UnitType.MissileBattery or UnitType.LaserBattery or UnitType.RailGunBattery:
                Enemy("");
                break;
            // A building that is neither the prime unit nor a drone carrier's engine matches no
            // case and keeps the plain style.
            case UnitType.Building when unit == BattleContext.PrimeUnit:
                Friend(0.5f, unit.NickName, MateAliasColor, "Mark_4", NormalLock);
                break;
            case UnitType.Building when unit.IsDroneCarrierEngine():
                Enemy(LanguageManager.GetValue("Target"));
                break;
            case UnitType.Airbus:
                Friend(0.5f, LanguageManager.GetValue("Airliner"), MateAliasColor, "Mark_4", NormalLock);
                break;
            case UnitType.DroneCarrier:
                SetStyleInCampaignMode(0, OppoColor, LanguageManager.GetValue("DroneCarrier"), OppoAliasColor, "Mark_5", null, OppoUnlockedMarkColor, NormalLock);
                break;
            case UnitType.MissileVehicle:
                Vehicle("Icon_targetRectVehicle");
                break;
            case UnitType.CannonVehicle:
                Vehicle("Icon_targetRectCannonVehicle");
                break;
            case UnitType.Tank:
                Vehicle("Icon_targetRectTank");
                break;
            case UnitType.ReliefPlanes:
                Friend(0, unit.NickName, MateAliasColor, "Mark_1", CampaignLock);
                break;
        }

        void Friend(float bloodScale, string alias, Color aliasColor, string mark, string lockIcon) =>
            SetStyleInCampaignMode(bloodScale, MateColor, alias, aliasColor, mark, null, MateUnlockedMarkColor, lockIcon);

        // The bar gets the unlocked colour, the same that RefreshBloodColor uses for red units
        // until they are locked.
        void Enemy(string alias, Vector2? markSize = null) =>
            SetStyleInCampaignMode(0.5f, OppoUnlockedMarkColor, alias, OppoAliasColor, CampaignMark, markSize, OppoUnlockedMarkColor, CampaignLock);

        void Vehicle(string icon)
        {
            // Passes a fixed size, so the mark of a vehicle is 100 by 100 units whatever the
            // sprite's native size.
            Enemy("", vehicleMarkSize);
            SetIcon(icon, HudSprites.BadgeOf(isMate: false));
        }
    }

    /// <summary>Shows from where to attack a part of the drone carrier.</summary>
    void ShowHint(UnitManager unit, Camera camera)
    {
        // Runs each time the marker is found visible, as the hint depends on where the camera is.
        // For other units the name from the style remains.
        if (unit.IsDroneCarrierEngine() && unit.Parent.Exists() && unit.Parent.Keeper is DroneCarrierHierarchyKeeper carrier)
            SetAlias(LanguageManager.GetValue(carrier.HintFor(unit, camera.Transform.Position)));
    }

    void SetBloodScale(float scale)
    {
        if (BloodBKG.Exists()) BloodBKG.Transform.LocalScale = new Vector3(scale);
    }

    void SetLockSprite(string sprite, Color color)
    {
        (UnlockedMark.Sprite, UnlockedMark.Color) = (HudSprites.Get(sprite), color);
        // Also removes the size that a vehicle's style may have left on a pooled marker.
        UnlockedMark.SetNativeSize();
    }

    void RefreshBloodColor()
    {
        // Called after styling and on each change of the lock. Refresh doesn't clear the lock, so
        // a locked red unit gets its locked colour back after being styled anew. Outside campaigns
        // and for other camps, the style's colour stays.
        if (isCampaignMode && UnitManager.OrNull()?.Camp == Camp.Red) BloodBar.Color = IsLocked ? OppoColor : OppoUnlockedMarkColor;
    }
}
