using Zarn.QX4;

namespace Zarn;

/// <summary>The view of a plane that the local player does not fly: an AI plane or another player's.</summary>
public partial class AIPlaneHierarchyKeeper : PlaneHierarchyKeeper
{
    /// <summary>The squared distance at which the engine's sound is silent.</summary>
    public const float VolumeDistanceLimit = 800 * 800;

    const float NearVolume = 0.7f; // share of the full volume right at the listener
    const string FlySound = "PlaneFlySound";
    const string DroneTemplate = "X-47B";

    /// <summary>Disables the plane's AI and movement, for example on a carrier's deck.</summary>
    public bool ForbiddenAttackPlayer;

    /// <summary>The plane's AI; null for planes of other players.</summary>
    [Stored] public AIControl? Control;

    List<TrailRender> trailRenders = [];
    float originalVolume = -1; // until the model is set up

    public override void BindReferences()
    {
        base.BindReferences();
        Control = GetComponent<AIControl>();
        Model = null; // each build brings the plane's own
    }

    /// <summary>Creates the plane's model, unless it still exists from the last life.</summary>
    public override void BuildUnit(Dictionary<byte, object?> unitData, bool revive)
    {
        base.BuildUnit(unitData, revive);
        var plane = unitData.Get<PlaneProperty>(CloudMsgKey.UnitProperty)!;
        if (plane.Id != UnitId) MakeModel(plane, unitData);

        // a mirror follows the game that flies the plane, also during the entry
        var clip = EntryClipOf(unitData);
        if (clip >= 0 && !revive && UnitManager.OrNull() is { IsMirror: false }) EnterAnimMgr.Inst.PlayAiPlayerBeginAnim(clip, RootObj!);
    }

    public override void DestroyUnit()
    {
        base.DestroyUnit();
        if (Model.Exists()) ExplosionManager.OtherPlaneExplosion(Model.Position);
    }

    /// <summary>Adds sound, trails and missiles to a new model.</summary>
    public void SetUp(int planeId, MissileProperty missileProperty, int missileGrId, PlanePrefabHierarchyKeeper prefabKeeper)
    {
        PrefabHierarchyKeeper = prefabKeeper;
        PlaneId = planeId;
        Model = prefabKeeper.Transform;
        Wheel = prefabKeeper.Wheel;
        SetUpWheel();
        SetUpFlySound();
        trailRenders = AppearanceControl.EquipTrail(Model, isPlayer: false);
        AssemblyMissile(missileProperty.Id, planeId, missileProperty.TransmitCntOnce, isAI: true);

        ClearPlaneEngineFlame();
        if (CanPark) StartEngines();
        if (missileGrId > 0 && GameModeHelper.MissileGrEnableMode(BattleContext.GameMode)) AssemblyMissileGr(missileGrId, planeId, isAI: true);
        if (BattleContext.IsVideoClipMode)
        {
            DisplayEngineFlame(true, planeId, isCurrentPlayerPlane: false);
            SetupSonicBoom(prefabKeeper);
        }

        InitAutoLandCondition();
    }

    /// <summary>Hides the contrails while the autopilot controls the plane.</summary>
    public void SetAutoPilot(bool isOn)
    {
        foreach (var trail in trailRenders) trail.isAutoPilot = isOn;
    }

    public void DisplayTrail(bool active)
    {
        foreach (var trail in trailRenders) trail.Enabled = active;
    }

    protected override void OnUpdate()
    {
        CheckIfAutoLand();
        FadeFlySound();
    }

    static bool IsDarkBoss(Dictionary<byte, object?> unitData) => AICfg.IsDarkBossPlane(unitData.GetInt(CloudMsgKey.AIId), unitData.GetInt(CloudMsgKey.UnitFlag));

    static void Strip<T>(WorldObject root) where T : SceneBehaviour
    {
        foreach (var animation in root.GetComponentsInChildren<T>(includeInactive: true))
        {
            animation.Enabled = false;
            Engine.Destroy(animation);
        }
    }

    void MakeModel(PlaneProperty plane, Dictionary<byte, object?> unitData)
    {
        var template = TemplateOf(plane.Id, unitData).OrNull() ?? throw new FormatException($"There is no model of plane {plane.Id}.");
        var model = ReplaceModel(plane.Id, template, Transform);
        if (CanPark) stopEulerX = CfgDataCollection.GetPlaneMiscCfgData().GetPlaneDisplayRotation(plane.Id).X;

        var prefabKeeper = model.GetComponent<PlanePrefabHierarchyKeeper>()!;
        var badges = unitData.Get<string>(CloudMsgKey.BadgeInfo);
        prefabKeeper.SetUp(plane.Id, plane.CoatId, badges, inHangar: false, highQualityTexture: true, showPilot: false, combineMesh: true);
        SetUp(plane.Id, unitData.Get<MissileProperty>(CloudMsgKey.MissileProperty)!, unitData.Get<MissileProperty>(CloudMsgKey.MissileGrProperty)?.Id ?? 0, prefabKeeper);

        // These follow the local player's stick.
        Strip<RudderAnimation>(RootObj!);
        Strip<RotateWing>(RootObj!);
        Strip<TailpipeControl>(RootObj!);

        if (IsDarkBoss(unitData)) RootObj!.GetOrAddComponent<BossAnimation>();
    }

    WorldObject? TemplateOf(int planeId, Dictionary<byte, object?> unitData)
    {
        if (IsDarkBoss(unitData)) return Loader.OtherPlanePrefabLoader(WorldObjectCreator.GetBossPrefabName(unitData.GetInt(CloudMsgKey.AIId) % 100) ?? "");
        return UnitManager.Exists() && UnitManager.IsDrone()
            ? Loader.GameEctPrefabLoader(DroneTemplate)
            : Loader.OtherPlanePrefabLoader(CfgDataAdapter.GetPlanePrefabName(planeId));
    }

    void SetUpFlySound()
    {
        originalVolume = ProfileAdapter.SoundVolume * UnitsAudioHelper.GetAudioVolume(FlySound);
        if (FlyAudioSource.OrNull() is not { } source) return;
        source.Positioned = true;
        source.MinDistance = 300;
        source.MaxDistance = 1000;
        source.Loop = true;
        source.Clip = UnitsAudioHelper.GetAudioClip(FlySound);
        source.Mute = !ProfileAdapter.SoundOn;
        source.Volume = 0;
    }

    void FadeFlySound()
    {
        if (originalVolume < 0 || !FlyAudioSource.Exists() || !ProfileAdapter.SoundOn || !AudioManager.Exist) return;
        var nearness = 1 - Vector3.DistanceSquared(AudioManager.Inst.Transform.Position, FlyAudioSource.Transform.Position) / VolumeDistanceLimit;
        var volume = TimeEx.IsPaused ? 0 : originalVolume * Mathx.Clamp01(nearness * NearVolume);
        (FlyAudioSource.Volume, FlyAudioSource.Pitch) = (volume, volume + 0.5f);
        if (!FlyAudioSource.IsPlaying) FlyAudioSource.Play();
    }
}
