using Zarn.QX4;

namespace Zarn;

/// <summary>An arrow to a unit outside the view. In campaigns one arrow represents all units of a type.</summary>
public class UnitArrow : Arrow
{
    [Stored] public Image Arrow;
    [Stored] public Image WhatIcon;
    [Stored] public Image WhatIconBg;

    UnitManager? targetUnit;
    bool isFixedBindUnit;
    UnitType bindUnitType;
    Camp bindUnitCamp;
    bool isMate;

    protected override bool HasIcon => WhatIcon.Enabled || WhatIconBg.Enabled;

    public bool PointsAt(UnitManager? unit) => unit.Exists() && unit == targetUnit;

    public void SetUpRadarArrow(UnitManager player, UnitManager target)
    {
        Bind(player, target, target.Camp);
        var isIntercept = BattleContext.GameMode == GameMode.NEXO_AirIntercept;
        switch (target.UnitType)
        {
            case UnitType.Plane when target.IsDarkBoss():
                SetUpIcon("Icon_Boss_Plane", HudSprites.BadgeOf(isMate: false));
                break;
            case UnitType.CannonBattery or UnitType.MissileBattery or UnitType.Building when isIntercept:
                SetUpIcon(target == BattleContext.PrimeUnit ? "Icon_radar_SpaceElevator" : null, null);
                break;
            case UnitType.CannonBattery or UnitType.MissileBattery when BattleContext.GameMode == GameMode.NEXO_ACT_BDB:
                DisableIcon();
                break;
            case UnitType.Building:
                SetUpIcon("Icon_Base", HudSprites.BadgeOf(isMate));
                break;
            case <= UnitType.DroneCarrier:
                ShowIconOf(target.UnitType);
                break;
            default:
                DisableIcon(); // a pooled arrow must not keep the icon of its last unit
                break;
        }
    }

    /// <param name="bindUnit">The one unit to point at; null for any unit of that camp and type.</param>
    /// <param name="isDrone">Not used: <see cref="UpdateInCampaign"/> has a parameter of its own for it.</param>
    public void SetUpRadarArrowInCampaign(UnitManager player, UnitManager? bindUnit, Camp camp, UnitType unitType, bool isDrone)
    {
        Bind(player, bindUnit, camp);
        isFixedBindUnit = bindUnit.Exists();
        bindUnitType = unitType;
        bindUnitCamp = camp;
        ShowIconOf(unitType);
    }

    /// <summary>Sets the icon and its background. An empty name hides it.</summary>
    public void SetUpIcon(string? icon, string? iconBg)
    {
        WhatIcon.ShowSprite(icon);
        WhatIconBg.ShowSprite(iconBg);
    }

    public void DisableIcon() => SetUpIcon(null, null);

    public override bool UpdateArrow()
    {
        if (!base.UpdateArrow()) return false;
        if (BattleContext.GameMode != GameMode.NEXO_ACT_CFB) return true;
        if (targetUnit!.CaptureFlag) SetUpIcon("Icon_Flag", HudSprites.BadgeOf(!isMate)); // it carries the other side's flag
        else DisableIcon();
        return true;
    }

    /// <summary>
    /// Selects the unit for an arrow that isn't bound to one: the first of its type in range. If one is in view, the arrow stays with that and is
    /// hidden.
    /// </summary>
    public void UpdateInCampaign(bool isDrone)
    {
        FindPlayer();
        if (!isFixedBindUnit && !(Target.Exists() && Target.WorldObject.ActiveInScene && Locate() && IsTargetInView))
        {
            targetUnit = IsAnyUnitInCameraView(isDrone);
            Target = targetUnit.OrNull()?.Transform;
        }

        if (isFixedBindUnit && !(targetUnit.Exists() && CheckDistance(targetUnit))) Park();
        else base.UpdateArrow();
    }

    /// <summary>True if a unit is close enough for an arrow. The main units of a mode always are.</summary>
    public bool CheckDistance(UnitManager unit) => (BattleContext.GameMode, unit.UnitType) switch
    {
        (GameMode.NEXO_ESCORTAIRBUS, UnitType.Airbus or UnitType.MissileVehicle or UnitType.CannonVehicle or UnitType.Tank) => true,
        (GameMode.NEXO_AirIntercept, UnitType.DroneCarrier) => true,
        _ => HudPlaces.Camera.OrNull() is { } camera && Vector3.Distance(camera.Transform.Position, unit.Transform.Position) <= TargetRect.findDistance,
    };

    /// <summary>The first unit of the arrow's type that is in range, in view or not.</summary>
    public UnitManager? IsAnyUnitInCameraView(bool isDrone)
    {
        foreach (var unit in BattleContext.GetAllUnits())
            if (unit.Exists() && !unit.IsMyself && unit.UnitType == bindUnitType && unit.Camp == bindUnitCamp
                && !unit.IsWingman() && (!isDrone || unit.IsDrone()) && CheckDistance(unit))
                return unit;

        return null;
    }

    void Bind(UnitManager player, UnitManager? target, Camp camp)
    {
        ArrowType = ArrowType.RadarArrow;
        Src = player.ViewModel();
        targetUnit = target;
        Target = target.OrNull()?.ViewRoot();
        isMate = CampHelper.IsTeammate(player.Camp, camp);
        Arrow.Sprite = HudSprites.Get(HudSprites.ArrowOf(isMate));
    }

    void ShowIconOf(UnitType type) => SetUpIcon(
        type switch
        {
            UnitType.CannonBattery => "Icon_Anti-aircraft_gun",
            UnitType.MissileBattery => "Icon_Air_defense_missile",
            UnitType.Building => "Icon_radar_SpaceElevator",
            UnitType.Airbus => "Icon_radar_Airbus",
            UnitType.DroneCarrier => "Icon_radar_MotherShip",
            UnitType.MissileVehicle => "Icon_radar_MissileVehicle",
            UnitType.CannonVehicle => "Icon_radar_CannonVehicle",
            UnitType.Tank => "Icon_radar_Tank",
            UnitType.ReliefPlanes => "Icon_radar_Reinforcement",
            _ => null,
        },
        type is UnitType.CannonBattery or UnitType.MissileBattery ? HudSprites.BadgeOf(isMate) : null);
}
