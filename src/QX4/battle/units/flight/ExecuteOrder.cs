namespace Zarn;

/// <summary>Connects the nodes of the player's plane to the flight model and updates that, after the plane's own update.</summary>
public class ExecuteOrder : SceneBehaviour
{
    public PlayerPlaneHierarchyKeeper Keeper;
    public FlyController flyController;
    public AeroController aeroController;
    public PlayerEnterAnimTrigger enterAnim;
    public Transform cameraOffsetTF;
    public Transform cameraTF;
    public Transform fighterTF;
    public Transform fightRotate;
    public Transform aeroRotate;
    bool _inited;

    public void AwakeExecuteOrder()
    {
        if (_inited) return;
        _inited = true;
        InitTransform();
        flyController.DoStart();
    }

    public void InitTransform()
    {
        if (!Keeper.Exists()) Keeper = GetComponent<PlayerPlaneHierarchyKeeper>()!;
        (cameraOffsetTF, cameraTF) = (Keeper.CameraOffset, Keeper.MainCamera.Transform);
        (fighterTF, fightRotate, aeroRotate) = (Keeper.Fighter, Keeper.FighterRotate, Keeper.AeroRotate);
        (flyController, aeroController, enterAnim) = (Keeper.FlyController, Keeper.AeroController, Keeper.PlayerEnterAnimTrigger);
        InitNewFlyComponent();
    }

    public void InitNewFlyComponent()
    {
        (flyController.Keeper, flyController.aero, flyController.planeTrans) = (Keeper, aeroController, Transform);
        flyController.modelTrans = aeroController.modelTrans = fightRotate;
        flyController.cameraTrans = aeroController.cameraTrans = cameraTF;
        flyController.cameraAeroTrans = aeroController.cameraAeroTrans = Keeper.CameraAero;
        flyController.modelAeroTrans = aeroController.modelAeroTrans = aeroRotate;
        flyController.cameraParentTrans = aeroController.cameraParentTrans = cameraOffsetTF;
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

    public void ResetModelAnchor() => (fighterTF.LocalPosition, fighterTF.LocalRotation) = (Vector3.Zero, Quaternion.Identity);

    protected override void OnUpdate()
    {
        if (!_inited || TimeEx.IsPaused || !enterAnim.IsFinished) return;
        flyController.DoUpdate();
        aeroController.DoUpdate();
    }

    /// <summary>Destroys the camera's rig, which has no parent during a manoeuvre.</summary>
    protected override void OnDestroyed()
    {
        if (cameraOffsetTF.Exists()) Engine.Destroy(cameraOffsetTF.WorldObject);
    }
}
