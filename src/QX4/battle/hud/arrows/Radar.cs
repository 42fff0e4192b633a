/*
 * Keeps one arrow for each qualifying unit in ordinary modes, and a fixed set by camp and unit
 * type in campaigns; Construct decides which through isCampaign. In each unpaused frame,
 * OnLateUpdate either parks these arrows or updates them. UpdateUnits first returns arrows that
 * are no longer needed to the pool, then serves enemies before teammates, while UpdateCampaign
 * creates its set on first use. HasArrowTo reads the outcome, so its answer is as old as the last
 * update.
 */
using Zarn.QX4;

namespace Zarn;

/// <summary>Manages the arrows to units outside the view; in campaigns, there is one for each type of unit. All other arrows are its children too.</summary>
[ExecutionOrder(StepOrder.Hud)]
public class Radar : MonoSingleton<Radar>
{
    const int PreInitSize = 5;

    /// <summary>The position of hidden arrows.</summary>
    public static readonly Vector3 invisiblePosition = new(10000, 10000, 10000);

    static readonly UnitType[] campaignEnemies = [UnitType.DroneCarrier, UnitType.Plane, UnitType.CannonVehicle, UnitType.MissileVehicle, UnitType.Tank];

    /// <summary>
    /// Keyed by the unit's HashCode. An arrow is either in here or in availableArrows, and stays
    /// empty in campaigns.
    /// </summary>
    readonly Dictionary<int, UnitArrow> arrows = new(PreInitSize);
    readonly Stack<UnitArrow> availableArrows = new(PreInitSize);
    readonly List<(UnitArrow Arrow, bool IsDrone)> campaignArrows = [];
    UnitArrow template;
    bool isCampaign;

    /// <summary>True if arrows are shown: the player is flying, and there is no cutscene.</summary>
    public static bool NeedDisplayArrows() =>
        !HudPlaces.HideMarkers && !EnterAnimMgr.IsAnimPlaying && BattleContext.PlayerUnitManager.OrNull()?.IsAlive == true;

    /// <summary>
    /// The new arrow enters neither collection, so ParkAll doesn't reach it; FlagArrow parks
    /// itself.
    /// </summary>
    public void RegisterFlag(FlagHierarchyKeeper flagKeeper) =>
        Make(Loader.FlagArrowRadarLoader()!).SetUpRadarArrow(BattleContext.PlayerUnitManager, flagKeeper);

    public void RegisterShip(Warship warship) => Make(Loader.ShipArrowRadarLoader()!).SetUpRadarArrow(BattleContext.PlayerUnitManager, warship);

    /// <summary>True if an arrow points at this unit, which then needs no marker.</summary>
    public bool HasArrowTo(UnitManager? unit)
    {
        if (!unit.Exists()) return false;
        if (!isCampaign) return arrows.TryGetValue(unit.HashCode, out var own) && own.IsSeen;
        foreach (var (arrow, _) in campaignArrows)
            if (arrow.IsSeen && arrow.PointsAt(unit))
                return true;

        return false;
    }

    protected override void Construct()
    {
        isCampaign = GameModeHelper.IsCampaignMode(BattleContext.GameMode);
        template = Loader.ArrowRadarLoader()!;
        // Campaigns skip the pool, because their arrows are made later, once a prime unit exists.
        for (var i = 0; i < PreInitSize && !isCampaign; i++) availableArrows.Push(Make(template));
    }

    protected override void Release() { }

    protected override void OnLateUpdate()
    {
        if (TimeEx.IsPaused) return;
        // Parked arrows keep their units, so they can resume without a new set-up. Passing this
        // test also guarantees a living player for the two branches below.
        if (!NeedDisplayArrows()) ParkAll();
        else if (isCampaign) UpdateCampaign(BattleContext.PlayerUnitManager!);
        else UpdateUnits(BattleContext.PlayerUnitManager!);
    }

    /// <summary>True if a unit gets an arrow. A warship's arrow also stands for its batteries, and that of the nearest building for the whole base.</summary>
    static bool NeedsArrow(UnitManager unit) => unit.Exists() && !unit.IsMyself && BattleContext.GameMode switch
    {
        GameMode.LABS_NAVAL_BATTLE => !unit.IsBattery(),
        GameMode.NEXO_ACT_BDB => !unit.IsBattery() && !(unit.UnitType == UnitType.Building && HasNearerBuilding(unit)),
        _ => true,
    };

    static bool HasNearerBuilding(UnitManager building)
    {
        // The comparison is strict, so a building never counts as nearer than itself. With
        // buildings of one camp 3 and 5 km away, 25 exceeds 9 and the farther one gets no arrow;
        // at equal distances both keep theirs.
        var distance = Vector3.DistanceSquared(building.Transform.Position, BattleContext.PlayerPosition);
        foreach (var unit in BattleContext.GetAllUnits())
            if (unit.Exists() && unit.UnitType == UnitType.Building && unit.Camp == building.Camp && unit.IsAlive
                && Vector3.DistanceSquared(unit.Transform.Position, BattleContext.PlayerPosition) < distance)
                return true;

        return false;
    }

    T Make<T>(T original) where T : Arrow
    {
        var arrow = Engine.Instantiate(original, Transform);
        arrow.Park();
        return arrow;
    }

    void ParkAll()
    {
        foreach (var arrow in arrows.Values) arrow.Park();
        foreach (var (arrow, _) in campaignArrows) arrow.Park();
    }

    void UpdateUnits(UnitManager player)
    {
        foreach (var (hashCode, arrow) in arrows)
        {
            // When the player's plane model is gone, SrcExist fails for its arrows. They are
            // released here and set up again below with the current player.
            if (arrow.SrcExist && BattleContext.GetUnit(hashCode).OrNull() is { } unit && arrow.PointsAt(unit) && NeedsArrow(unit)) continue;
            arrow.Park();
            availableArrows.Push(arrow);
            // Removing entries during enumeration is allowed for Dictionary in modern .NET; adding
            // them would end the loop with an exception.
            arrows.Remove(hashCode);
        }

        UpdateSide(player, isMate: false); // where two arrows meet, the first is shown
        UpdateSide(player, isMate: true);
    }

    void UpdateSide(UnitManager player, bool isMate)
    {
        foreach (var unit in BattleContext.GetAllUnits())
        {
            if (!NeedsArrow(unit) || CampHelper.IsTeammate(player.Camp, unit.Camp) != isMate) continue;
            if (!arrows.TryGetValue(unit.HashCode, out var arrow))
            {
                // The pool grows on demand: with five arrows prepared, a sixth simultaneous unit
                // gets a new one. Pooled arrows still hold their previous unit, hence the set-up
                // that follows.
                arrows[unit.HashCode] = arrow = availableArrows.Count > 0 ? availableArrows.Pop() : Make(template);
                arrow.SetUpRadarArrow(player, unit);
            }

            arrow.UpdateArrow();
        }
    }

    void UpdateCampaign(UnitManager player)
    {
        if (BattleContext.PrimeUnit.OrNull() is not { } prime) return;
        // Runs once, since the list never shrinks; the player and prime unit given to the arrows
        // are those of that moment.
        if (campaignArrows.Count == 0) MakeCampaignArrows(player, prime);
        foreach (var (arrow, isDrone) in campaignArrows) arrow.UpdateInCampaign(isDrone);
    }

    void MakeCampaignArrows(UnitManager player, UnitManager prime)
    {
        // Air intercept gets nine arrows, the other campaigns eight. The extra one shares camp and
        // type with a later entry, so only isDrone tells them apart.
        if (BattleContext.GameMode == GameMode.NEXO_AirIntercept) Add(null, Camp.Red, UnitType.Plane, isDrone: true);
        Add(null, Camp.Blue, UnitType.Plane); // the other player, who may change
        Add(prime, Camp.Blue, prime.UnitType);
        Add(null, Camp.Blue, UnitType.ReliefPlanes);
        foreach (var type in campaignEnemies) Add(null, Camp.Red, type);

        void Add(UnitManager? unit, Camp camp, UnitType type, bool isDrone = false)
        {
            var arrow = Make(template);
            arrow.SetUpRadarArrowInCampaign(player, unit, camp, type, isDrone);
            campaignArrows.Add((arrow, isDrone));
        }
    }
}
