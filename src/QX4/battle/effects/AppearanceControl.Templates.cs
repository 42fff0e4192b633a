/*
 * Maps plane ids to the names of the effect templates that EquipWingAirflow and EquipEngine load.
 * An engine lookup tries the key of plane and nozzle first, then the plane alone; on null,
 * EquipEngine builds the name from the plane's nature instead.
 */
namespace Zarn;

// planes whose effects differ from the others'
public static partial class AppearanceControl
{
    /// <summary>
    /// A plane without an entry gets "WingAirflow", the fallback in EquipWingAirflow; one template
    /// serves both wings.
    /// </summary>
    public static readonly Dictionary<int, string> SpecialWingAirflowDic = new()
    {
        [417] = "WingAirflow_H20",
        [101] = "WingAirflow_J7",
        [118] = "WingAirflow_J7",
        [309] = "WingAirflow_X31",
        [304] = "WingAirflow_F16XL",
        [214] = "WingAirflow_B2A",
    };

    /// <summary>
    /// Applies to each nozzle without an entry of its own in specialPosEngineDic: for plane 412,
    /// "ER" gives EngineFlameV5_Attack_FY37R, while "EL" finds no "412_EL" and gets
    /// EngineFlameV5_Attack_FY37 from here. Repeating an id would not throw; the later entry would
    /// silently win.
    /// </summary>
    static readonly Dictionary<int, string> specialEngineDic = new()
    {
        [213] = "EngineFlameV5_Agility_F117",
        [214] = "EngineFlameV5_Attack_B2A",
        [301] = "EngineFlameV5_Attack_F22",
        [310] = "EngineFlameV5_Agility_SR71",
        [320] = "EngineFlameV5_Attack_DL5",
        [401] = "EngineFlameV5_Agility_YF23",
        [409] = "EngineFlameV5_Agility_F22",
        [411] = "EngineFlameV5_Attack_SR72",
        [412] = "EngineFlameV5_Attack_FY37",
        [413] = "EngineFlameV5_Attack_F22",
        [416] = "EngineFlameV5_Agility_F22",
        [417] = "EngineFlameV5_Attack_H20",
        [426] = "EngineFlameV5_Attack_RAFALE2",
        [421] = "EngineFlameV5_Defense_DL1",
        [428] = "EngineFlameV5_Blance_JC36",
        [429] = "EngineFlameV5_Defense_J50A",
    };

    /// <summary>Engine effects for single nozzles, by plane and nozzle.</summary>
    static readonly Dictionary<string, string> specialPosEngineDic = new()
    {
        ["412_ER"] = "EngineFlameV5_Attack_FY37R",
        ["421_ER"] = "EngineFlameV5_Defense_DL1R",
    };

    /// <summary>The template of the flame for planes that have their own; null for others.</summary>
    public static string? TryGetSpecialEngine(int planeId, string engineFlag) =>
        specialPosEngineDic.GetValueOrDefault($"{planeId}_{engineFlag}") ?? specialEngineDic.GetValueOrDefault(planeId);
}
