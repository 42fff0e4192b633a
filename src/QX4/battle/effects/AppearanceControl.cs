namespace Zarn;

/// <summary>Puts a plane's effects on its model.</summary>
public static partial class AppearanceControl
{
    static readonly string[] engineMounts = ["EL", "ER", "EL2", "ER2", "EM", "EM2", "ELS", "ERS", "ELX", "ERX"];

    /// <summary>Hot air behind engines is left out of the picture: other cameras than the main one do without.</summary>
    public static bool FlameDistortEffectDisable { get; set; }

    /// <summary>A copy that sits right on its mount.</summary>
    public static WorldObject Equip(WorldObject template, Transform mount)
    {
        var effect = Engine.Instantiate(template, mount);
        (effect.Transform.LocalPosition, effect.Transform.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
        return effect;
    }

    /// <summary>Streaks of air around the player's plane.</summary>
    public static WorldObject? EquipAirFlow(Transform parentTrans) => EquipNamed("effect_TurnVapour", parentTrans);

    public static void EquipTrail(Transform modelTrans, bool isPlayer)
    {
        EquipNamed("effect_WingTrail", modelTrans.Find("TL"));
        EquipNamed("effect_WingTrail", modelTrans.Find("TR"));
    }

    public static void EquipWingAirflow(int planeId, Transform modelTrans)
    {
        EquipNamed("effect_TurnVapour", modelTrans.Find("WAL"));
        EquipNamed("effect_TurnVapour", modelTrans.Find("WAR"));
    }

    public static SonicBoom? EquipSonicBoombEffect(Transform parentTrans)
    {
        var boom = EquipNamed("effect_SonicBoom", parentTrans);
        return boom.Exists() ? boom.GetOrAddComponent<SonicBoom>() : null;
    }

    /// <summary>A flame at each nozzle that the model has.</summary>
    public static List<WorldObject> EquipEngineInBattlefield(int planeId, Transform modelTrans) =>
        [.. engineMounts.Select(mount => EquipNamed("effect_EngineFlame", modelTrans.Find(mount))).OfType<WorldObject>()];

    /// <summary>Switches all engine flames of a model on or off.</summary>
    public static void ActiveEngineInMenu(Transform model, bool active)
    {
        foreach (var flame in model.WorldObject.GetComponentsInChildren<EngineFlame>(includeInactive: true))
            flame.WorldObject.SetActive(active);
    }

    static WorldObject? EquipNamed(string key, Transform? mount) =>
        mount.Exists() && Loader.PrefabLoader(key).OrNull() is { } template ? Equip(template, mount) : null;
}
