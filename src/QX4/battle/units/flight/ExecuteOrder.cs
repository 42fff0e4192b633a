namespace Zarn;

/// <summary>Connects the nodes of the player's plane to the flight model and updates that, after the plane's own update.</summary>
public class ExecuteOrder : SceneBehaviour
{
    bool inited;

    public PlayerPlaneHierarchyKeeper Keeper { get; private set; }

    public FlyController flyController { get; private set; }

    public AeroController aeroController { get; private set; }

    public PlayerEnterAnimTrigger enterAnim { get; private set; }

    public Transform cameraOffsetTF { get; private set; }

    public Transform cameraTF { get; private set; }

    public Transform fighterTF { get; private set; }

    public Transform fightRotate { get; private set; }

    public Transform aeroRotate { get; private set; }

    public void AwakeExecuteOrder()
    {
        if (inited) return;
        inited = true;
        InitTransform();
        flyController.DoStart();
    }

    public void InitTransform()
    {
        if (!Keeper.Exists()) Keeper = GetComponent<PlayerPlaneHierarchyKeeper>()!;
        (cameraOffsetTF, cameraTF) = (Keeper.CameraOffset, Keeper.MainCamera.Transform);
        fighterTF = Keeper.Fighter;
        fightRotate = Keeper.FighterRotate;
        aeroRotate = Keeper.AeroRotate;
        flyController = Keeper.FlyController;
        aeroController = Keeper.AeroController;
        enterAnim = Keeper.PlayerEnterAnimTrigger;
        InitNewFlyComponent();
    }

    public void InitNewFlyComponent()
    {
        flyController.Connect(Keeper);
        aeroController.Connect(flyController);
    }

    public void ResetAllAfterBuildUnit()
    {
        flyController.ResetAfterBuildUnit();
        aeroController.ResetAfterBuildUnit();
    }

    public void ResetAllAfterDestoryUnit()
    {
        flyController.ResetAfterDestoryUnit();
        aeroController.ResetAfterDestoryUnit();
        enterAnim.ResetAfterDestoryUnit();
    }

    [PublicApi]
    public void ResetModelAnchor() => (fighterTF.LocalPosition, fighterTF.LocalRotation) = (Vector3.Zero, Quaternion.Identity);

    protected override void OnUpdate()
    {
        if (!inited || TimeEx.IsPaused || !enterAnim.IsFinished) return;
        flyController.DoUpdate();
        aeroController.DoUpdate();
    }

    /// <summary>Destroys the camera's rig, which has no parent during a manoeuvre.</summary>
    protected override void OnDestroyed()
    {
        if (cameraOffsetTF.Exists()) Engine.Destroy(cameraOffsetTF.WorldObject);
    }
}
