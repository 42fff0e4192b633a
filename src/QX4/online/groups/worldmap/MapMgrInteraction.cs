using Zarn;

namespace WorldMap;

/// <summary>
/// Moves the map camera with fingers, mouse and wheel, and tells what was tapped. It belongs on the object "WorldMap", which has the
/// map's mesh and collider: upright, with the middle at x and y 0. Territories have a <see cref="PolygonCollider"/> named "Territory_ID".
/// </summary>
/// <remarks>
/// A level is one of five distances of the camera, 0 the nearest. Distances are those between the planes of camera and map.
/// Near the map the camera looks at it from below.
/// </remarks>
public partial class MapMgrInteraction : SceneBehaviour
{
    /// <summary>While it is true, neither fingers nor wheel zoom.</summary>
    public static bool BlockPinchOperation;

    [Stored] public Camera? mapCamera;

    /// <summary>How far the map goes on beyond the part that may be seen, in hundredths of a metre.</summary>
    [Stored] public RectOffset limitBorder;

    /// <summary>From this level on, single territories can't be chosen, and a double tap comes nearer.</summary>
    [Stored] public int criticalLev = 2;

    /// <summary>The distance of each level, growing. The last one is always that from which everything is seen.</summary>
    [Stored] public float[] camDisLevel = [8, 16, 25, 0, 0];

    [Stored] public float mouseWheelSensitivity = 300;

    /// <summary>The map goes on moving after a drag.</summary>
    [Stored] public bool inertia = true;

    /// <summary>The share of its speed that is left after a second.</summary>
    [Stored] public float decelerationRate = 0.135f;

    /// <summary>How far the camera tilts next to the map, in degrees.</summary>
    [Stored] public float maxViewAngle = 30;

    /// <summary>For scripts.</summary>
    [Stored] public float zoomLevel = 1;

    public int CurrentFocusLevel { get; private set; }

    /// <summary>Fingers or wheel are zooming.</summary>
    public bool InPinch { get; private set; }

    /// <summary>0 for none.</summary>
    public int SelectedTerritory { get; private set; }

    /// <summary>The same for anything that can be chosen. Ids from 10000 on are no territories.</summary>
    public int SelectedObject { get; private set; }

    /// <summary>While it is true, taps choose nothing.</summary>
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
