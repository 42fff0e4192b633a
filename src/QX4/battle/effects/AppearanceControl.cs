namespace Zarn;

/// <summary>Attaches effects to a plane's model, at nodes that are found by name. If a node is missing, its effect is left out.</summary>
public static partial class AppearanceControl
{
    static readonly string[] engineMounts = ["EL", "ER", "EL2", "ER2", "EM", "EM2", "ELS", "ERS", "ELX", "ERX"];

    /// <summary>The number of engine mounts in the hangar, where no plane has more engines.</summary>
    const int MenuMounts = 8;

    /// <summary>Creates a copy of a template directly at a node.</summary>
    public static WorldObject Equip(WorldObject template, Transform mount)
    {
        var effect = Engine.Instantiate(template, mount);
        (effect.Transform.LocalPosition, effect.Transform.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
        return effect;
    }

    /// <summary>Adds streaks of air around the player's plane.</summary>
    public static WorldObject? EquipAirFlow(Transform parentTrans) => TryEquip(Loader.ParticlePrefabLoader("AirFlowNew"), parentTrans);

    /// <summary>Adds contrails at both wing tips.</summary>
    public static List<TrailRender> EquipTrail(Transform modelTrans, bool isPlayer) =>
        [.. new[] { EquipTrail(modelTrans, "TL", isPlayer), EquipTrail(modelTrans, "TR", isPlayer) }.OfType<TrailRender>()];

    /// <param name="trailFlag">The name of the wing tip's node.</param>
    public static TrailRender? EquipTrail(Transform modelTrans, string trailFlag, bool isPlayer)
    {
        var trail = TryEquip(Loader.GameEctPrefabLoader("Trail"), modelTrans.Find(trailFlag)).OrNull()?.GetComponent<TrailRender>();
        trail.OrNull()?.Init(isPlayer);
        return trail;
    }

    /// <summary>Adds the condensation on the wings during manoeuvres.</summary>
    public static void EquipWingAirflow(int planeId, Transform modelTrans)
    {
        var template = Loader.ParticlePrefabLoader(SpecialWingAirflowDic.GetValueOrDefault(planeId, "WingAirflow"));
        foreach (var mount in (Transform?[])[modelTrans.Find("WAL"), modelTrans.Find("WAR")])
        {
            var flow = TryEquip(template, mount);
            if (flow.Exists()) flow.Transform.LocalScale *= mount!.LocalScale;
        }
    }

    public static SonicBoom? EquipSonicBoombEffect(Transform parentTrans) =>
        TryEquip(Loader.GameEctPrefabLoader("SonicBoom"), parentTrans).OrNull()?.GetComponent<SonicBoom>();

    /// <summary>Adds the flame and the inner glow of one nozzle.</summary>
    /// <param name="engineFlag">The name of the nozzle's node.</param>
    public static WorldObject? EquipEngine(int planeId, Transform modelTrans, string engineFlag)
    {
        var mount = modelTrans.Find(engineFlag);
        if (!mount.Exists()) return null;
        var name = TryGetSpecialEngine(planeId, engineFlag) ?? "EngineFlameV5_" + CfgDataAdapter.GetPlaneNatureStr(planeId);
        var flame = TryEquip(Loader.ParticlePrefabLoader(name), mount);
        if (!flame.Exists()) return null;

        flame.Transform.LocalPosition = CfgDataAdapter.GetPlaneEngineFlamePosition(planeId);
        flame.Transform.LocalScale = Vector3.One;
        mount.LocalScale *= CfgDataAdapter.GetPlaneEngineFlameScale(planeId);
        foreach (var fire in flame.GetComponentsInChildren<EngineFlame>()) fire.Nozzle = modelTrans.Find("Skin/JL").OrNull()?.GetComponent<MeshRenderer>();
        EquipHotAir(flame);
        return flame;
    }

    /// <summary>Adds flames to a displayed plane. They are off if the player doesn't own it.</summary>
    [PublicApi]
    public static void EquipEngineInMenu(int planeId, Transform modelTrans)
    {
        foreach (var mount in engineMounts[..MenuMounts])
            EquipEngine(planeId, modelTrans, mount).OrNull()?.SetActive(PlaneProfileUtils.ContainsPlane(planeId));
    }

    /// <summary>Adds a flame to each nozzle of the model.</summary>
    public static List<WorldObject> EquipEngineInBattlefield(int planeId, Transform modelTrans) =>
        [.. engineMounts.Select(mount => EquipEngine(planeId, modelTrans, mount)).OfType<WorldObject>()];

    /// <summary>Turns all engine flames of a model on or off.</summary>
    public static void ActiveEngineInMenu(Transform modelTrans, bool active)
    {
        foreach (var flame in modelTrans.WorldObject.GetComponentsInChildren<IEngineFlame>(includeInactive: true))
            flame.WorldObject.SetActive(active);
    }

    /// <param name="trans">Where the flame burns.</param>
    public static void EquipDroneCarrierEngine(Transform parent, Transform trans)
    {
        var flame = TryEquip(Loader.ParticlePrefabLoader("EngineFlameV5_Blance"), parent);
        if (!flame.Exists()) return;
        flame.Transform.SetPose(trans.Position, trans.Rotation);
        flame.Transform.LocalScale = new Vector3(10);
    }

    public static void EquipDroneCarrierShield(Transform droneCarrier)
    {
        var shield = TryEquip(Loader.ParticlePrefabLoader("EnergyShield"), droneCarrier);
        if (shield.Exists()) shield.Transform.LocalScale = new Vector3(1100);
    }

    /// <summary>Disables the game's components on a plane in the hangar, except those that move its control surfaces.</summary>
    [PublicApi]
    public static void DisablePlanePrefabSceneBehavioursInHangar(WorldObject obj)
    {
        foreach (var part in obj.GetComponentsInChildren<SceneBehaviour>())
            if (part.GetType().Assembly == typeof(AppearanceControl).Assembly && part is not (RudderAnimation or PlanePrefabHierarchyKeeper))
                part.Enabled = false;
    }

    static WorldObject? TryEquip(WorldObject? template, Transform? mount) => template.Exists() && mount.Exists() ? Equip(template, mount) : null;
}
