/*
 * Looks up the components and nested transforms of the local player's plane once, when the object
 * is created, so that other code can use them as fields. The lookups follow fixed node names, so
 * renaming or moving a node in the scene object breaks them.
 */
namespace Zarn;

/// <summary>Knows the nodes of the local player's plane.</summary>
public class PlayerPlaneHierarchyKeeper : SceneBehaviour
{
    public FlyController FlyController;
    public AeroController AeroController;
    public ExecuteOrder ExecuteOrder;
    public PlayerEnterAnimTrigger PlayerEnterAnimTrigger;
    public Camera MainCamera;

    // What turns the plane, from the outside in.
    public Transform Fighter;
    public Transform FighterRotate;
    public Transform AeroRotate;
    public Transform LayerX;

    /// <summary>Holds the plane's model, which turns as <see cref="Master"/> does.</summary>
    public Transform EccentricWheel;
    public Transform Master;

    /// <summary>
    /// BindReferences does not set these two, so they can be null after creation.
    /// </summary>
    public Transform? Model;
    public Transform? Wheel;

    public Transform CameraOffset;
    public Transform CameraAero;

    protected override void OnCreated() => BindReferences();

    void BindReferences()
    {
        FlyController = GetComponent<FlyController>()!;
        AeroController = GetComponent<AeroController>()!;
        ExecuteOrder = GetComponent<ExecuteOrder>()!;
        PlayerEnterAnimTrigger = GetComponent<PlayerEnterAnimTrigger>()!;
        // The camera is found even while its object is inactive.
        MainCamera = GetComponentInChildren<Camera>(includeInactive: true)!;

        // Fighter sits either directly below the root or inside FighterX; the second path is tried
        // only if the first finds nothing.
        Fighter = Transform.Find("Fighter").OrNull() ?? Transform.Find("FighterX/Fighter")!;
        // Each search starts from the node found before it, so these lines must keep their order,
        // from the outside in.
        FighterRotate = Fighter.Find("FighterRotate")!;
        AeroRotate = FighterRotate.Find("AeroRotate")!;
        LayerX = AeroRotate.Find("LayerX")!;
        EccentricWheel = LayerX.Find("EccentricWheel")!;
        Master = LayerX.Find("Master")!;
        CameraOffset = Transform.Find("CameraOffset")!;
        CameraAero = CameraOffset.Find("CameraAero")!;
    }
}
