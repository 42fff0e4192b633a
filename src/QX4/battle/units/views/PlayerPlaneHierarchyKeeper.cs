/*
 * Builds the local player's plane from the unit data, resets its pose between lives and keeps its
 * guns and engine sound up to date. BuildUnit calls MakeModel only when the plane's id differs
 * from UnitId. MakeModel hangs the new model below EccentricWheel and passes it to SetUp, which
 * adds weapons, flames and trails and sets the camera's distance. Then the nodes return to zero
 * and the entry animation starts. BindReferences has to run before all this, because the other
 * methods use the nodes and components that it finds.
 */
using Zarn.QX4;

namespace Zarn;

/// <summary>
/// The view of the local player's plane. Its nodes are nested: the outer ones have position and heading, the inner ones rolls and manoeuvres, and the
/// innermost the model. The camera is beside them.
/// </summary>
public partial class PlayerPlaneHierarchyKeeper : PlaneHierarchyKeeper
{
    /// <summary>
    /// Hangs on Root and not on the model, so SetUp creates it once and later models share it.
    /// </summary>
    WorldObject? airFlow;

    // What turns the plane, from the outside in.
    [Stored] public Transform Fighter;
    [Stored] public Transform FighterRotate;
    [Stored] public Transform AeroRotate;
    [Stored] public Transform LayerX;

    /// <summary>The parent of the model, which copies the rotation of <see cref="Master"/>.</summary>
    [Stored] public Transform EccentricWheel;
    [Stored] public Transform Master;

    [Stored] public Camera MainCamera;
    [Stored] public Transform CameraOffset;
    [Stored] public Transform CameraAero;
    /// <summary>
    /// SetUp places it by the model's size. ResetPosition leaves it out, so the distance lasts
    /// until the next model.
    /// </summary>
    [Stored] public Transform CameraPlace;
    [Stored] public Transform CameraOffsetTemp;
    [Stored] public Transform PlayerTemp;

    [Stored] public FlyController FlyController;
    [Stored] public AeroController AeroController;
    [Stored] public ExecuteOrder ExecuteOrder;
    [Stored] public TargetLockerManager? TargetLockerManager;
    [Stored] public DFMStateMachine? DFMStateMachine;
    [Stored] public SpeedLineManager? SpeedLineManager;
    [Stored] public PlayerEnterAnimTrigger PlayerEnterAnimTrigger;

    /// <summary>
    /// Null while there is no UnitManager, or if its action is of another type.
    /// </summary>
    public PlayerPlaneAction? PlayerPlaneAction => UnitManager.OrNull()?.Action as PlayerPlaneAction;

    public override void BindReferences()
    {
        base.BindReferences();
        // UnitHierarchyKeeper falls back to the own Transform, which would pass the Model.Exists()
        // checks before there is a model.
        Model = null; // each build brings the plane's own
        FlyController = GetComponent<FlyController>()!;
        AeroController = GetComponent<AeroController>()!;
        ExecuteOrder = GetComponent<ExecuteOrder>()!;
        TargetLockerManager = GetComponent<TargetLockerManager>();
        DFMStateMachine = GetComponent<DFMStateMachine>();
        SpeedLineManager = WorldObject.GetComponentInChildren<SpeedLineManager>(includeInactive: true);
        PlayerEnterAnimTrigger = GetComponent<PlayerEnterAnimTrigger>()!;
        MainCamera = WorldObject.GetComponentInChildren<Camera>(includeInactive: true)!;

        CameraOffset = Node(Root!, "CameraOffset");
        CameraAero = Node(CameraOffset, "CameraAero");
        CameraOffsetTemp = Node(Root!, "CameraOffsetTemp");
        PlayerTemp = Node(Root!, "PlayerTemp");
        // The node may lie directly below the root or one level deeper, below FighterX. If both
        // are missing, the error names the deeper path.
        Fighter = Root!.Find("Fighter").OrNull() ?? Node(Root!, "FighterX/Fighter");
        FighterRotate = Node(Fighter, "FighterRotate");
        AeroRotate = Node(FighterRotate, "AeroRotate");
        LayerX = Node(AeroRotate, "LayerX");
        EccentricWheel = Node(LayerX, "EccentricWheel");
        Master = Node(LayerX, "Master");
    }

    /// <summary>Creates the plane's model, unless it still exists from the last life.</summary>
    public override void BuildUnit(Dictionary<byte, object?> unitData, bool revive)
    {
        var plane = unitData.Get<PlaneProperty>(CloudMsgKey.UnitProperty)!;
        // With the same id the model stays, together with the coat, cannon and missiles that
        // MakeModel read from the data when it was created.
        if (plane.Id != UnitId) MakeModel(plane, unitData);

        base.BuildUnit(unitData, revive);
        // Has to come before the entry animation, because a model that is kept still has the pose
        // in which the last life ended.
        ResetPosition();
        // Only the animation is covered: if it fails to start, the plane is still built and the
        // empty animation takes its place. Errors from MakeModel leave the method.
        try
        {
            PlayEnterAnim(unitData, revive);
        }
        catch (Exception error)
        {
            Log.Error($"玩家飞机播放入场动画出现异常(BuildUnit),报错:{error}", this);
            PlayerEnterAnimTrigger.PlayEmptyAnim();
        }
    }

    public override void DestroyUnit()
    {
        // Comes before the base method, while the model still gives the position of the explosion.
        if (Model.Exists()) ExplosionManager.PlayerPlaneExplosion(Model.Position, 1);
        base.DestroyUnit();
    }

    public override void ResetUnit()
    {
        base.ResetUnit();
        FadeControl.Inst.SetToBlack();
    }

    /// <summary>Adds landing gear, sound, weapons, flames and trails to a new model.</summary>
    public void SetUp(int planeId, int cannonId, MissileProperty missileProperty, int missileGrId, PlanePrefabHierarchyKeeper prefabKeeper)
    {
        PrefabHierarchyKeeper = prefabKeeper;
        Model = prefabKeeper.Transform;
        Wheel = prefabKeeper.Wheel;
        // Needs Wheel from the line above. TolCtrl is used only if the plane can take off or land
        // in this battle.
        ShowWheel(FlyController.CanTakeoffOrLand);
        if (FlyController.CanTakeoffOrLand)
        {
            FlyController.TolCtrl!.InitPlaneHeight(planeId);
            FlyController.TolCtrl.SetupWheel();
        }

        if (FlyAudioSource.Exists()) FlyAudioSource.Clip = UnitsAudioHelper.GetAudioClip("PlaneFlySound");

        AssemblyMissile(missileProperty.Id, planeId, missileProperty.TransmitCntOnce, isAI: false);
        if (GameModeHelper.MissileGrEnableMode(BattleContext.GameMode)) AssemblyMissileGr(missileGrId, planeId, isAI: false);
        AssemblyGunFire(cannonId, planeId);

        ClearPlaneEngineFlame();
        DisplayEngineFlame(true, planeId, isCurrentPlayerPlane: true);
        if (!airFlow.Exists()) airFlow = AppearanceControl.EquipAirFlow(Root!);
        AppearanceControl.EquipTrail(Model, isPlayer: true);
        AppearanceControl.EquipWingAirflow(planeId, Model);
        prefabKeeper.LoadEngineRoom(planeId);
        SetupSonicBoom(prefabKeeper);
        CameraPlace.LocalPosition = ChasePlace(prefabKeeper);
        PlaneId = planeId;
    }

    /// <summary>Plays the entry animation, in modes that have one.</summary>
    public void PlayEnterAnim(Dictionary<byte, object?> unitData, bool revive)
    {
        var mode = BattleContext.GameMode;
        if (mode == GameMode.VideoClip) return;
        // Career branches get the empty animation in every life, campaigns only in the first; a
        // revival in a campaign plays the real one.
        if (GameModeHelper.IsCareerBranchMode(mode) || (GameModeHelper.IsCampaignMode(mode) && !revive))
        {
            PlayerEnterAnimTrigger.PlayEmptyAnim();
            return;
        }

        StartRoutine(PlayerEnterAnimTrigger.Play(revive, EntryClipOf(unitData))); // without a clip the scripts choose
    }

    /// <summary>Resets the local pose of every node.</summary>
    public void ResetPosition()
    {
        // The parent comes first, so that the zero pose set below is relative to the root,
        // wherever the camera hung before.
        CameraOffset.SetParent(Root);
        foreach (var node in (Transform[])[Fighter, FighterRotate, AeroRotate, LayerX, CameraOffset, CameraAero, PlayerTemp, CameraOffsetTemp])
            (node.LocalPosition, node.LocalRotation) = (Vector3.Zero, Quaternion.Identity);

        // Only the rotation is reset; the small sideways offset from MakeModel has to stay.
        if (Model.Exists()) Model.LocalRotation = Quaternion.Identity;
    }

    [PublicApi]
    public void ResetFighter() => (Fighter.LocalPosition, Fighter.LocalRotation) = (Vector3.Zero, Quaternion.Identity);

    protected override void OnUpdate()
    {
        if (Model.Exists())
        {
            if (CannonGun.Exists()) CannonGun.Rotation = Model.Rotation;
            if (CannonGun2.Exists()) CannonGun2.Rotation = Model.Rotation;
        }

        // Runs without a model too; it returns by itself if there is no audio source or the sound
        // is off.
        PlayFlyAudio();
    }

    /// <summary>
    /// The chase camera's position. It is so far and high that a plane of any size fills more than a quarter of the picture's width, stays in it in the
    /// hardest turn, and leaves the aiming mark clear.
    /// </summary>
    static Vector3 ChasePlace(PlanePrefabHierarchyKeeper model)
    {
        // The side on which TL lies doesn't matter, only its distance from the middle.
        var halfSpan = MathF.Abs(model.TL!.LocalPosition.X);
        // Engines behind the origin have a negative Z, so the largest negated value is the
        // rearmost flame. A model without flames uses half the span, as Max fails on an empty
        // sequence.
        var tail = model.EngineFlames.Select(engine => -engine.LocalPosition.Z).DefaultIfEmpty(halfSpan).Max();
        // The larger of two distances wins. With half span 5, tail 6 and TL at Z -2 they are 7.2 +
        // 8.5 = 15.7 and 12.5 + 2 = 14.5, so the camera is 4.71 above and 18.84 behind.
        return new Vector3(0, 0.3f, -1.2f) * MathF.Max(1.2f * tail + 1.7f * halfSpan, 2.5f * halfSpan - model.TL.LocalPosition.Z);
    }

    /// <summary>
    /// Throws at once, so a missing node shows up by its path during binding and not later as a
    /// null reference.
    /// </summary>
    static Transform Node(Transform parent, string path) =>
        parent.Find(path).OrNull() ?? throw new FormatException($"The plane has no \"{path}\" below {parent.Name}.");

    void MakeModel(PlaneProperty plane, Dictionary<byte, object?> unitData)
    {
        var name = CfgDataAdapter.GetPlanePrefabName(plane.Id);
        // Checked before ReplaceModel, so a missing template leaves the current model in place.
        var template = Loader.PlayerPlanePrefabLoader(name).OrNull() ?? throw new FormatException($"There is no model of plane {plane.Id}, \"{name}\".");
        var model = ReplaceModel(plane.Id, template, EccentricWheel);
        // The model takes its rotation from Master, although its parent is EccentricWheel.
        var turning = model.AddComponent<SyncRatation>();
        (turning.master, turning.client) = (Master, model.Transform);
        // Off the centre of EccentricWheel, so turning that node moves the model on a small
        // circle.
        model.Transform.LocalPosition = new Vector3(0.05f, 0, 0);

        var prefabKeeper = model.GetComponent<PlayerPlanePrefabHierarchyKeeper>()!;
        var badges = unitData.Get<string>(CloudMsgKey.BadgeInfo);
        var showPilot = PilotMgr.Exist && PilotMgr.Inst.IsPilotMemberSet(UnitManager!.HashCode, plane.Id);
        prefabKeeper.SetUp(plane.Id, plane.CoatId, badges, inHangar: false, highQualityTexture: true, showPilot, combineMesh: false);
        // Cannon and missile must be in the data. The second missile may be missing and then has
        // id 0.
        SetUp(
            plane.Id,
            unitData.Get<CannonProperty>(CloudMsgKey.CannonProperty)!.Id,
            unitData.Get<MissileProperty>(CloudMsgKey.MissileProperty)!,
            unitData.Get<MissileProperty>(CloudMsgKey.MissileGrProperty)?.Id ?? 0,
            prefabKeeper);
    }
}
