using Zarn;

namespace WorldMap;

/// <summary>
/// Controls the map's camera with touch, mouse and wheel, and reports which territory was tapped. It belongs on the object "WorldMap" with the map's
/// mesh and collider, which is upright and centred at x = y = 0. Territories have a <see cref="PolygonCollider"/> named "Territory_ID".
/// </summary>
/// <remarks>
/// A level is one of five distances of the camera, 0 the nearest. Distances are those between the planes of camera and map.
/// Near the map the camera looks at it from below.
/// </remarks>
public partial class MapMgrInteraction : SceneBehaviour
{
    /// <summary>Disables zooming.</summary>
    public static bool BlockPinchOperation;

    [Stored] public Camera? mapCamera;

    /// <summary>Margins of the map outside the visible area, in hundredths of a metre.</summary>
    [Stored] public RectOffset limitBorder;

    /// <summary>The level from which on territories can't be selected and a double tap zooms in.</summary>
    [Stored] public int criticalLev = 2;

    /// <summary>The camera distance of each level, in ascending order. The last one is always the distance that shows everything.</summary>
    [Stored] public float[] camDisLevel = [8, 16, 25, 0, 0];

    [Stored] public float mouseWheelSensitivity = 300;

    /// <summary>The map keeps moving after a drag.</summary>
    [Stored] public bool inertia = true;

    /// <summary>The share of the speed that remains after each second.</summary>
    [Stored] public float decelerationRate = 0.135f;

    /// <summary>The camera's tilt next to the map, in degrees.</summary>
    [Stored] public float maxViewAngle = 30;

    /// <summary>Only used by scripts.</summary>
    [Stored] public float zoomLevel = 1;

    public int CurrentFocusLevel { get; private set; }

    /// <summary>True while the player zooms.</summary>
    public bool InPinch { get; private set; }

    /// <summary>The id of the selected territory; 0 for none.</summary>
    public int SelectedTerritory { get; private set; }

    /// <summary>The id of the selected object; 0 for none. Ids from 10000 on are not territories.</summary>
    public int SelectedObject { get; private set; }

    /// <summary>Disables the selection by taps.</summary>
    public bool ForbiddenSingleClick { get; set; }

    public Camera? MainCamera
    {
        get
        {
            if (mapCamera.Exists()) return mapCamera;
            if (CameraManager.Exist) mapCamera = CameraManager.Inst.mapCamera;
            if (mapCamera.Exists()) return mapCamera;
            mapCamera = WorldObject.Find("MapCamera").OrNull()?.GetComponent<Camera>();
            if (CameraManager.Exist) CameraManager.Inst.mapCamera = mapCamera;
            return mapCamera;
        }
    }

    public Transform CamTrans => MainCamera!.Transform;

    public float Aspect => MainCamera!.Aspect;

    public float FieldOfView => MainCamera!.FieldOfView;

    public Vector3 Position => Transform.Position;

    public float Distance => Position.Z - CamTrans.Position.Z;

    bool IsWorking => MainCamera.OrNull() is { Enabled: true };

    protected override void OnCreated() => FitToScreen();

    protected override void OnEnabled()
    {
        if (MainCamera.Exists()) CenterMap();
        ExtTapsmith.OnTapEvt += OnTap;
        ExtTapsmith.OnDragEvt += OnDrag;
        ExtTapsmith.OnDoubleTapEvt += OnDoubleTap;
    }

    protected override void OnDisabled()
    {
        ExtTapsmith.OnTapEvt -= OnTap;
        ExtTapsmith.OnDragEvt -= OnDrag;
        ExtTapsmith.OnDoubleTapEvt -= OnDoubleTap;
    }

    protected override void OnUpdate()
    {
        if (!IsWorking) return;
        if (fittedScreen != Screen.Size) FitToScreen();
        if (BlockPinchOperation) EndPinch();
        else if (HasWheel) ZoomByWheel();
        else ZoomByFingers();
        LimitDeep();
        Coast();
        LimitBorder();
    }

    [ResetState]
    static void Reset() => BlockPinchOperation = false;
}
