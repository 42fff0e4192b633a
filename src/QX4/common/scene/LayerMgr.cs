namespace Zarn;

/// <summary>The layers of a battle, which determine what collides with what, and the tags of special objects.</summary>
public static class LayerMgr
{
    public const string Tag_Building = "Building";
    public const string Tag_FlyRoad = "FlyRoad";
    public const string Tag_Runway = "Runway";
    public const string Tag_EnergyShield = "EnergyShield";

    public static int Layer_Water { get; } = Find("Water");
    public static int Layer_UI { get; } = Find("UI");
    public static int Layer_Weapon { get; } = Find("Weapon");
    public static int Layer_EngineRoom { get; } = Find("EngineRoom");
    public static int Layer_FightUnit { get; } = Find("FightUnit");

    /// <summary>The solid parts of units.</summary>
    public static int Layer_PZFightUnit { get; } = Find("PZFightUnit");
    public static int Layer_Terrain { get; } = Find("Terrain");
    public static int Layer_Building { get; } = Find("Building");
    public static int Layer_FlameTracer { get; } = Find("FlameTracer");
    public static int Layer_Hangar { get; } = Find("Hangar");
    public static int Layer_Flag { get; } = Find("Flag");

    /// <summary>Rings, runways and crash zones.</summary>
    public static int Layer_VirtualTrigger { get; } = Find("VirtualTrigger");
    public static int Layer_Weather { get; } = Find("Weather");

    public static int LayerMask_Terrain { get; } = 1 << Layer_Terrain;
    public static int LayerMask_Building { get; } = 1 << Layer_Building;
    public static int LayerMask_Water { get; } = 1 << Layer_Water;
    public static int LayerMask_UI { get; } = 1 << Layer_UI;
    public static int LayerMask_Hangar { get; } = 1 << Layer_Hangar;
    public static int LayerMask_Weather { get; } = 1 << Layer_Weather;
    public static int LayerMask_FightUnit { get; } = 1 << Layer_FightUnit;
    public static int LayerMask_LuckyChest { get; } = LayerMask_Hangar | 1 << Find("LuckyChest") | 1 << Find("ReflectTerrain");

    /// <summary>Defines the layers' names before the first template uses one.</summary>
    [RunBeforeFirstScene]
    static void Define() => Layers.Define(
        "Weapon", "FightUnit", "PZFightUnit", "FlameTracer", "Hangar", "Flag", "VirtualTrigger", "Weather", "LuckyChest", "ReflectTerrain", "EngineRoom", "GUI", "EnergyShield");

    static int Find(string name)
    {
        Define();
        return Layers.IndexOf(name);
    }
}
