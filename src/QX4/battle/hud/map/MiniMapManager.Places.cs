/*
 * Keeps the map's markers for flags, warships and the next ring in place, and draws the airliner's
 * route. Objects are registered once, and UpdatePlaces then moves their markers on each late
 * update through Place. OnLateUpdate has to store the camera's position and yaw first, because the
 * conversion to map positions reads them. Place holds markers at the rim, whereas the route may
 * run past it and is cut off by a mask.
 */
namespace Zarn;

/// <summary>Markers for objects that aren't units: flags and their bases, warships, the next ring, and the airliner's route.</summary>
public partial class MiniMapManager
{
    const float RouteWidth = 3;

    readonly Dictionary<FlagHierarchyKeeper, (Image Flag, Image Base)> flagKeepers = [];
    readonly Dictionary<Image, Warship> shipKeepers = [];
    Image? flyPointImage;
    FlyRoadPoint? flyTargetPoint;
    Image? airbusLineImg;
    Vector3 airbusStartPos;
    Vector3 airbusEndPos;

    public void RegisterFlag(FlagHierarchyKeeper keeper)
    {
        // The tint is chosen once, here. UpdatePlaces changes only sprites and positions, so the
        // markers keep the colour of the camp that the flag had at registration.
        var color = ColorOf(keeper.BattleFlag.camp);
        flagKeepers[keeper] = (MakeMarker(FlagPlacer, "Map_Base_Flag", color), MakeMarker(FlagPlacer, "Map_Base_Flag_2", color));
    }

    public void RegisterShip(Warship keeper) => shipKeepers[MakeMarker(OtherPlacer, "Map_radar_ship", Color.White)] = keeper;

    /// <summary>Shows a ring until another one is set.</summary>
    [PublicApi]
    public void TrackFlyTarget(FlyRoadPoint point)
    {
        flyTargetPoint = point;
        // StopTrack only deactivates the marker's object, so the same image serves the next ring.
        if (!flyPointImage.Exists()) flyPointImage = MakeMarker(OtherPlacer, "Map_radar_ship", Color.White);
        flyPointImage.WorldObject.SetActive(true);
    }

    public void StopTrack()
    {
        flyTargetPoint = null;
        flyPointImage.OrNull()?.WorldObject.SetActive(false);
    }

    public void HideAirbusLine()
    {
        if (airbusLineImg.Exists()) airbusLineImg.Enabled = false;
    }

    static T AddGraphic<T>(string name, Transform parent) where T : Graphic, new()
    {
        var graphic = new WorldObject(name) { Layer = parent.WorldObject.Layer }.AddComponent<T>();
        graphic.RaycastTarget = false;
        graphic.RectTransform.SetParent(parent, keepWorld: false);
        // With the stretched anchors that BuildAirbusLine gives the mask, a zero delta means
        // exactly the parent's size.
        graphic.RectTransform.SizeDelta = Vector2.Zero;
        return graphic;
    }

    Image MakeMarker(Transform parent, string sprite, Color color)
    {
        var marker = Engine.Instantiate(dummyTemplate, parent);
        marker.ShowSprite(sprite);
        marker.Color = color;
        return marker;
    }

    /// <summary>Draws the airliner's route as a dotted line, clipped to the map's disc.</summary>
    void BuildAirbusLine()
    {
        var disc = AddGraphic<Image>("airbusLineMask", Transform);
        disc.RectTransform.AnchorMin = Vector2.Zero;
        disc.RectTransform.AnchorMax = Vector2.One;
        disc.Sprite = GetComponent<Image>()!.Sprite;
        disc.WorldObject.AddComponent<Mask>().ShowMaskGraphic = false;

        var route = CfgDataCollection.GetEscortAirbusCfgData();
        (airbusStartPos, airbusEndPos) = (route.GetAirbusPoint(0).Position, route.GetAirbusPoint(1).Position);
        airbusLineImg = AddGraphic<CustomImage>("airbusLine", disc.Transform);
        // The pivot at the middle of the left end lets PlaceAirbusLine put that end on the route's
        // start and turn the line around it.
        airbusLineImg.RectTransform.Pivot = new Vector2(0, 0.5f);
        airbusLineImg.Kind = ImageKind.Tiled;
        airbusLineImg.Sprite = HudSprites.Get("DotLine");
    }

    void UpdatePlaces()
    {
        foreach (var (keeper, (flag, home)) in flagKeepers)
        {
            var status = keeper.BattleFlag.flagStatus;
            flag.ShowSprite(status switch { BattleFlagStatus.Moving => "Map_Flag", BattleFlagStatus.Idle => "Map_Area_Flag", _ => "Map_Base_Flag" });
            Place(flag, keeper.BattleFlag.position);
            // At the base both markers would lie on top of each other, so the base gets its own
            // only while the flag is away.
            home.Enabled = status != BattleFlagStatus.AtTheBase;
            if (home.Enabled) Place(home, keeper.FlagBase.position);
        }

        foreach (var (marker, ship) in shipKeepers)
        {
            marker.Enabled = ship.Exists() && ship.IsAlive;
            if (marker.Enabled) Place(marker, ship.Transform.Position);
        }

        if (flyTargetPoint.Exists()) Place(flyPointImage!, flyTargetPoint.Transform.Position);
        if (airbusLineImg.Exists() && airbusLineImg.Enabled && BattleContext.PrimeUnit.Exists()) PlaceAirbusLine(airbusLineImg.RectTransform);
    }

    void PlaceAirbusLine(RectTransform line)
    {
        // Both ends are converted anew each time, since camera and zoom change. If the end lies
        // (30, 40) map units from the start, the line becomes 50 long and is turned by about 53
        // degrees.
        var start = GetLocalPosition(airbusStartPos);
        var way = GetLocalPosition(airbusEndPos) - start;
        (line.AnchoredPosition, line.SizeDelta) = (start, new Vector2(way.Length(), RouteWidth));
        line.LocalEuler = new Vector3(0, 0, MathF.Atan2(way.Y, way.X) * Mathx.RadToDeg);
    }
}
