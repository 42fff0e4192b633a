/*
 * Draws the battle around the camera as markers on a disc. Construct measures the disc and sets
 * the near radius, from which the DetectRadius setter derives the scale. On each late update the
 * camera's position and yaw are stored first, then UpdateUnits and UpdatePlaces move their markers
 * through Place, which relies on these values and the scale. Units' markers are pooled by hash
 * code, while a tap only starts a tween of DetectRadius.
 */
using Zarn.QX4;

namespace Zarn;

/// <summary>The round map, centred on the current camera and rotated with it. Objects out of range are shown at its edge. A tap changes the zoom.</summary>
[ExecutionOrder(StepOrder.Hud)]
public partial class MiniMapManager : MonoSingleton<MiniMapManager>
{
    /// <summary>The player's own marker in the centre.</summary>
    [Stored] public Image MyDummy;

    // Metres from the centre to the rim.
    [Stored] public float minDetectRadius = 1500;
    [Stored] public float maxDetectRadius = 3000;

    [Stored] public float detectRadiusScaleTime = 0.8f;
    [Stored] public Ease detectRadiusScaleEase = Ease.OutQuad;

    /// <summary>The name of the markers' template.</summary>
    [Stored] public string prefabName = "MiniMapDummy";

    [Stored] public Color MateColor = new(0, 1, 1);
    [Stored] public Color OppentColor = new(1, 0, 0);

    // The parents of the flags' markers, and of all others.
    [Stored] public Transform FlagPlacer;
    [Stored] public Transform OtherPlacer;

    // Of a marker on the rim, and inside it.
    [Stored] public Vector3 MinScale = new(0.8f);
    [Stored] public Vector3 NormalScale = Vector3.One;

    /// <summary>Map units per metre.</summary>
    public float anchorPosRate = 1;

    public float mapRadius;
    public bool isCampaignMode;

    readonly Dictionary<int, Image> dummies = new(64);
    /// <summary>
    /// Disabled markers of units that are gone, waiting for TakeMarker to give them to new ones.
    /// </summary>
    readonly Stack<Image> availableDummies = new(16);
    Image dummyTemplate;
    bool isMinDetectRadius = true;
    Tween? anim;
    Vector3 center;
    float heading; // the camera's yaw in degrees

    /// <summary>The map's radius in metres.</summary>
    public float DetectRadius
    {
        get;
        set
        {
            // Needs mapRadius and both limits to be set. With a mapRadius of 150, a radius of 1500
            // m gives 0.1 units per metre and 3000 m gives 0.05.
            field = Math.Clamp(value, minDetectRadius, maxDetectRadius);
            anchorPosRate = mapRadius / field;
        }
    }

    /// <summary>Switches to the far radius (true) or the near one (false).</summary>
    public void DoScaleDetectRadius(bool scaleUp)
    {
        // Changed at the start of the tween, so a tap during the animation turns it back from the
        // radius reached so far. The old tween is killed because both would write DetectRadius.
        isMinDetectRadius = !scaleUp;
        anim?.Kill();
        anim = Tweens.To(() => DetectRadius, radius => DetectRadius = radius, scaleUp ? maxDetectRadius : minDetectRadius, detectRadiusScaleTime, this)
            .SetEase(detectRadiusScaleEase);
    }

    /// <summary>Converts a world position to the map, possibly outside its edge. Height is ignored.</summary>
    public Vector2 GetLocalPosition(Vector3 position)
    {
        // Rotates by the yaw so that what lies ahead of the camera is at the top. At heading 90,
        // an object 100 m along X has sin 1 and cos 0, which gives (0, 100) before scaling.
        var (way, (sin, cos)) = (position - center, MathF.SinCos(heading * Mathx.DegToRad));
        return new Vector2(way.X * cos - way.Z * sin, way.X * sin + way.Z * cos) * anchorPosRate;
    }

    protected override void Construct()
    {
        GetComponent<Button>().OrNull()?.OnClick.AddListener(() => DoScaleDetectRadius(scaleUp: isMinDetectRadius));
        isCampaignMode = GameModeHelper.IsCampaignMode(BattleContext.GameMode);
        dummyTemplate = Loader.UIPrefabLoader(prefabName)!.GetComponent<Image>()!;
        mapRadius = RectTransform.Of(this).Rect.Width / 2;
        // Replaces the stored limits, and must come before DetectRadius is set, because the setter
        // clamps to them.
        if (BattleContext.TerrainName == TerrainName.Dubai) (minDetectRadius, maxDetectRadius) = (8000, 12000);
        DetectRadius = minDetectRadius;
        if (BattleContext.GameMode == GameMode.NEXO_ESCORTAIRBUS) BuildAirbusLine();
    }

    protected override void Release() { }

    protected override void OnLateUpdate()
    {
        // Without a camera the whole map stays as it was last drawn.
        if (HudPlaces.Camera.OrNull() is not { } camera) return;
        (center, heading) = (camera.Transform.Position, camera.Transform.Euler.Y);
        MyDummy.Enabled = BattleContext.PlayerUnitManager.OrNull()?.IsAlive == true;
        UpdateUnits();
        UpdatePlaces();
    }

    /// <summary>
    /// Planes of both sides share a sprite, and the tint tells them apart. Null makes TakeMarker
    /// draw a square.
    /// </summary>
    static string? GetUnitSprite(UnitManager unit) => unit.UnitType switch
    {
        UnitType.Plane => unit.IsDarkBoss() ? "Map_Boss_Plane" : "Map_Enemy",
        UnitType.CannonBattery or UnitType.MissileBattery => "Map_Anti-aircraft_gun",
        UnitType.Building => "Map_Base",
        UnitType.Airbus => "Airliner",
        UnitType.DroneCarrier => "AirDron",
        _ => null,
    };

    void UpdateUnits()
    {
        // Runs before the loop over the units so that freed markers can be reused at once.
        // Removing entries while enumerating is allowed in modern .NET, but adding some here would
        // throw.
        foreach (var (hashCode, marker) in dummies)
        {
            if (BattleContext.GetUnit(hashCode).Exists()) continue;
            marker.Enabled = false;
            availableDummies.Push(marker);
            dummies.Remove(hashCode);
        }

        foreach (var unit in BattleContext.GetAllUnits())
        {
            if (!unit.Exists() || unit.IsMyself || BattleContext.GameMode == GameMode.LABS_NAVAL_BATTLE && unit.IsBattery()) continue;
            if (!dummies.TryGetValue(unit.HashCode, out var marker)) dummies[unit.HashCode] = marker = TakeMarker(unit);
            var root = unit.ViewRoot();
            var showsHeading = unit.UnitType is UnitType.Plane or UnitType.Airbus or UnitType.DroneCarrier;
            Place(marker, root.Position);
            // Yaw grows clockwise and the z angle counterclockwise, hence the order of the
            // subtraction. With the camera at 90 and a unit at 180, the result is -90, so the
            // marker points right. The others get 0 because a pooled marker may still be turned.
            marker.Transform.LocalEuler = new Vector3(0, 0, showsHeading ? heading - root.Euler.Y : 0);
        }
    }

    Image TakeMarker(UnitManager unit)
    {
        var marker = availableDummies.Count > 0 ? availableDummies.Pop() : Engine.Instantiate(dummyTemplate, OtherPlacer);
        marker.Color = unit.UnitType == UnitType.Airbus ? Color.White : ColorOf(unit.Camp);
        if (GetUnitSprite(unit) is { } sprite)
        {
            marker.ShowSprite(sprite);
            return marker;
        }

        (marker.Enabled, marker.Sprite) = (true, null); // a plain square
        // Computed from the template and not from the marker's own size, which would be halved
        // again at each reuse in campaigns.
        marker.RectTransform.SizeDelta = dummyTemplate.RectTransform.SizeDelta / (isCampaignMode ? 2 : 1);
        return marker;
    }

    Color ColorOf(Camp camp) => BattleContext.IsPlayerTeamate(camp) ? MateColor : OppentColor;

    void Place(Image marker, Vector3 position)
    {
        // A place of (300, 400) is 500 long. With a mapRadius of 150 it is drawn at (90, 120), in
        // the same direction but on the rim. The centre itself is never normalised, as its length
        // is 0.
        var place = GetLocalPosition(position);
        var isOnRim = place.Length() > mapRadius;
        marker.Transform.LocalPosition = new Vector3(isOnRim ? Vector2.Normalize(place) * mapRadius : place, 0);
        marker.Transform.LocalScale = isOnRim ? MinScale : NormalScale;
    }
}
