/*
 * Answers which models, materials and names belong to planes, coats and weapons, and where and how
 * large planes, shadows and engine flames are shown. Load hands each section of one table to a
 * small parser; all but the missile section end in Fill, which differs only in how it reads a
 * value. Names of planes and coats go through Named, which logs an unknown id and gives a
 * fallback. Most positions and scales go through two shared lookups that try the plane's own row,
 * then row 0, then a constant. FindGaps compares the loaded names with the assets.
 */
using System.Globalization;

namespace Zarn;

/// <summary>Models, coats and shadows of planes and weapons, and how planes are placed in the hangar and the airport.</summary>
public class PlaneMiscCfgData : TextCfgData
{
    /// <summary>
    /// Named returns this for planes and coats alike, so it has to work both as a template name and
    /// as a material name.
    /// </summary>
    const string FallbackName = "A10";
    const int DefaultRow = 0; // counts for every plane without a row of its own

    readonly Dictionary<int, string> planePrefabDic = [];
    readonly Dictionary<int, string> planeMaterialDic = []; // by coat
    /// <summary>
    /// The outer key is the plane's template name and not its id, so planes that share a template
    /// also share their missile models.
    /// </summary>
    readonly Dictionary<string, Dictionary<string, string>> missilePrefabDic = []; // by plane model and missile
    readonly Dictionary<int, string> weaponNameDic = [];
    readonly Dictionary<int, string> planeShadowDic = [];
    readonly Dictionary<int, Vector3> planeDisplayPositionDic = [];
    readonly Dictionary<int, Vector3> planeDisplayRotationDic = [];
    /// <summary>
    /// Row 0 is an offset here: GetPlaneShadowDisplayPosition adds it to a plane's own row instead
    /// of using it only as a substitute.
    /// </summary>
    readonly Dictionary<int, Vector3> planeShadowDisplayPositionDic = [];
    readonly Dictionary<int, Vector3> planeEngineFlamePositionDic = [];
    readonly Dictionary<int, Vector3> planeEngineFlameScaleDic = [];
    readonly Dictionary<int, float> planeShadowDisplayScaleDic = [];
    readonly Dictionary<int, float> airportPlaneScaleDic = [];
    readonly Dictionary<int, float> hangarPlaneScaleDic = [];
    readonly Dictionary<int, Vector3> planeShadowPositionDic_Hangar = [];
    readonly Dictionary<int, float> planeShadowScaleDic_Hangar = [];
    readonly Dictionary<int, Vector3> planeShadowPositionDic_Airport = [];
    readonly Dictionary<int, float> planeShadowScaleDic_Airport = [];
    readonly Dictionary<int, Vector3> planeDisplayPositionDic_Airport = [];

    public override string ConfigFileName => "planeMiscCfg";

    /// <summary>Reads the table. Every section has to exist, even if it is empty.</summary>
    public override void Load(string? cfgDataContent)
    {
        // Without a table, nothing has been cleared yet, so the entries of an earlier load stay in
        // use.
        if (TryParse(cfgDataContent) is not { } table) return;
        // The sections are replaced one after the other. If one of these calls throws, the
        // sections before it are new and those after it still hold their earlier entries.
        ParseIntStringDic(planePrefabDic, table, "planePrefab");
        ParseIntStringDic(planeMaterialDic, table, "planeMaterial");
        ParseIntStringDic(planeShadowDic, table, "planeShadow");
        ParseIntStringDic(weaponNameDic, table, "weaponName");
        ParseMissilePrefab(table, "missilePrefab");
        ParseIntFloatDic(planeShadowDisplayScaleDic, table, "planeShadowDisplayScale");
        ParseIntFloatDic(airportPlaneScaleDic, table, "airportPlaneScale");
        ParseIntFloatDic(hangarPlaneScaleDic, table, "hangarPlaneScale");
        ParserIntVector3Dic(planeDisplayPositionDic, table, "planeDisplayPosition");
        ParserIntVector3Dic(planeDisplayRotationDic, table, "planeDisplayRotation");
        ParserIntVector3Dic(planeShadowDisplayPositionDic, table, "planeShadowDisplayPosition");
        ParserIntVector3Dic(planeEngineFlamePositionDic, table, "planeEngineFlamePosition");
        ParserIntVector3Dic(planeEngineFlameScaleDic, table, "planeEngineFlameScale");
        ParserIntVector3Dic(planeShadowPositionDic_Hangar, table, "planeShadowPositionDic_Hangar");
        ParseIntFloatDic(planeShadowScaleDic_Hangar, table, "planeShadowScaleDic_Hangar");
        ParserIntVector3Dic(planeShadowPositionDic_Airport, table, "planeShadowPositionDic_Airport");
        ParseIntFloatDic(planeShadowScaleDic_Airport, table, "planeShadowScaleDic_Airport");
        ParserIntVector3Dic(planeDisplayPositionDic_Airport, table, "planeDisplayPositionDic_Airport");
    }

    /// <summary>
    /// Lets callers test an id first; GetPlanePrefabName would log an error for an unknown one and
    /// answer with the fallback.
    /// </summary>
    public bool HasPlane(int planeId) => planePrefabDic.ContainsKey(planeId);

    /// <summary>The plane's template name. An unknown plane is logged.</summary>
    public string GetPlanePrefabName(int planeId) => Named(planePrefabDic, planeId, "飞机没有配置对应的prefab名称");

    /// <summary>
    /// Tests for a coat without the error that GetPlaneMaterialName logs for an unknown one.
    /// </summary>
    public bool HasCoat(int coatId) => planeMaterialDic.ContainsKey(coatId);

    /// <summary>The coat's material name. An unknown coat is logged.</summary>
    public string GetPlaneMaterialName(int coatId) => Named(planeMaterialDic, coatId, "涂装没有配置对应的材质名称");

    /// <summary>
    /// Built from the id alone, without a lookup: coat 10101 gives "Plane_10101" whether or not the
    /// table has that coat.
    /// </summary>
    [PublicApi]
    public string GetPlaneTextureName(int coatId) => $"Plane_{coatId}";

    /// <summary>
    /// A plane without a shadow entry uses its template name. If it has no template either, that
    /// call logs the error and the result is the fallback name.
    /// </summary>
    public string GetPlaneShadowTexture(int planeId) => planeShadowDic.GetValueOrDefault(planeId) ?? GetPlanePrefabName(planeId);

    /// <summary>
    /// An unknown weapon gives null and no log line, unlike planes and coats, so callers have to
    /// handle the null.
    /// </summary>
    public string? GetWeaponId2Name(int weaponId) => weaponNameDic.GetValueOrDefault(weaponId);

    /// <summary>The missile's template name. A plane can have its own model for a missile.</summary>
    public string GetMissilePrefabNameWithPlanePrefabName(string planePrefabName, string missileName) =>
        missilePrefabDic.GetValueOrDefault(planePrefabName)?.GetValueOrDefault(missileName) ?? missileName;

    /// <inheritdoc cref="GetMissilePrefabNameWithPlanePrefabName"/>
    public string GetMissilePrefabPathWithPlaneName(int planeId, string missileName) =>
        GetMissilePrefabNameWithPlanePrefabName(GetPlanePrefabName(planeId), missileName);

    /// <summary>
    /// A plane's own row replaces row 0 here. With (0, 1, 0) in row 0 and (0, 3, 0) in the plane's
    /// row, the result is (0, 3, 0), whereas GetPlaneShadowDisplayPosition would add such rows up
    /// to (0, 4, 0).
    /// </summary>
    public Vector3 GetPlaneDisplayPosition(int planeId) => GetValueFromIntVector3Dic(planeDisplayPositionDic, planeId);

    [PublicApi]
    public Vector3 GetPlaneDisplayPosition_Airport(int planeId) => GetValueFromIntVector3Dic(planeDisplayPositionDic_Airport, planeId);

    public Vector3 GetPlaneDisplayRotation(int planeId) => GetValueFromIntVector3Dic(planeDisplayRotationDic, planeId);

    public Vector3 GetPlaneShadowPosition_Hangar(int planeId) => GetValueFromIntVector3Dic(planeShadowPositionDic_Hangar, planeId);

    [PublicApi]
    public Vector3 GetPlaneShadowPosition_Airport(int planeId) => GetValueFromIntVector3Dic(planeShadowPositionDic_Airport, planeId);

    public Vector3 GetPlaneEngineFlamePosition(int planeId) => GetValueFromIntVector3Dic(planeEngineFlamePositionDic, planeId);

    /// <summary>
    /// With neither an own row nor row 0, the shared lookup gives (1, 1, 1), which as a scale
    /// leaves the size unchanged.
    /// </summary>
    public Vector3 GetPlaneEngineFlameScale(int planeId) => GetValueFromIntVector3Dic(planeEngineFlameScaleDic, planeId);

    /// <summary>
    /// Falls back to row 0 and then to 0. GetPlaneShadowDisplayScale differs: it passes over row 0
    /// and gives 1.
    /// </summary>
    public float GetPlaneShadowScale_Hangar(int planeId) => GetValueFromIntFloatDic(planeShadowScaleDic_Hangar, planeId);

    [PublicApi]
    public float GetPlaneShadowScale_Airport(int planeId) => GetValueFromIntFloatDic(planeShadowScaleDic_Airport, planeId);

    /// <summary>
    /// Planes without an own row depend on row 0 of the section; if that is missing too, the scale
    /// is 0 and not 1.
    /// </summary>
    public float GetHangarPlaneScale(int planeId) => GetValueFromIntFloatDic(hangarPlaneScaleDic, planeId);

    [PublicApi]
    public float GetAirportPlaneScale(int planeId) => GetValueFromIntFloatDic(airportPlaneScaleDic, planeId);

    /// <summary>The position of a plane's shadow: its own row added to the default row.</summary>
    [PublicApi]
    public Vector3 GetPlaneShadowDisplayPosition(int planeId) =>
        planeShadowDisplayPositionDic.GetValueOrDefault(DefaultRow) + planeShadowDisplayPositionDic.GetValueOrDefault(planeId);

    /// <summary>The scale of a plane's shadow; 1 if it has no row.</summary>
    [PublicApi]
    public Vector3 GetPlaneShadowDisplayScale(int planeId) => new(planeShadowDisplayScaleDic.GetValueOrDefault(planeId, 1));

    /// <summary>The value for a key, or for the default key; (1, 1, 1) if both are missing.</summary>
    public Vector3 GetValueFromIntVector3Dic(Dictionary<int, Vector3> map, int key, int defaultKey = DefaultRow) =>
        map.TryGetValue(key, out var value) || map.TryGetValue(defaultKey, out value) ? value : Vector3.One;

    /// <summary>The value for a key, or for the default key; 0 if both are missing.</summary>
    public float GetValueFromIntFloatDic(Dictionary<int, float> map, int key, int defaultKey = DefaultRow) =>
        map.TryGetValue(key, out var value) || map.TryGetValue(defaultKey, out value) ? value : 0;

    /// <summary>Parses a number or a percentage such as "80%".</summary>
    public static float ParseFloat(string text)
    {
        // An empty value counts as 0 and never reaches the number parser.
        if (text.Length == 0) return 0;
        var percent = text.IndexOf('%');
        // Only the text before the first percent sign is parsed, so "80%" gives 80 / 100 = 0.8,
        // and anything after the sign is ignored. Without a sign, "0.8" is read as it stands.
        return percent < 0 ? CfgRead.Float(text) : CfgRead.Float(text[..percent]) / 100;
    }

    /// <summary>
    /// Turns the loaded names into asset keys, such as "plane_prefab_A10" for the template A10, and
    /// reports those without an asset. Weapon names are made distinct first, so that several
    /// weapons with one name give one message.
    /// </summary>
    internal override IEnumerable<string> FindGaps() =>
        planePrefabDic.Values.Select(name => $"plane_prefab_{name}")
            .Concat(planeMaterialDic.Values.Select(name => $"plane_material_sd_{name}"))
            .Concat(weaponNameDic.Values.Distinct().Select(name => $"missile_prefab_{name}"))
            .Where(key => !Assets.Has(key))
            .Select(key => $"There is no \"{key}\".");

    /// <summary>
    /// Gives a usable name in any case, so callers need no null check. The complaint only serves
    /// the log line, to which the id is added.
    /// </summary>
    static string Named(Dictionary<int, string> names, int id, string complaint)
    {
        if (names.TryGetValue(id, out var name)) return name;
        Log.Error($"{complaint} => {id}");
        return FallbackName;
    }

    /// <summary>
    /// The values are names already, so the reader returns the text unchanged.
    /// </summary>
    static void ParseIntStringDic(Dictionary<int, string> map, Dictionary<string, object?> table, string section) =>
        Fill(map, table, section, text => text);

    /// <summary>
    /// Reads through ParseFloat, so every scale in these sections may also be written as a
    /// percentage.
    /// </summary>
    static void ParseIntFloatDic(Dictionary<int, float> map, Dictionary<string, object?> table, string section) =>
        Fill(map, table, section, ParseFloat);

    static void ParserIntVector3Dic(Dictionary<int, Vector3> map, Dictionary<string, object?> table, string section) =>
        Fill(map, table, section, text => text.ToVector3());

    /// <summary>Replaces the entries by those of a section. Members whose names are not numbers are comments.</summary>
    static void Fill<T>(Dictionary<int, T> map, Dictionary<string, object?> table, string section, Func<string, T> read)
    {
        map.Clear();
        // Only keys that parse as whole numbers are stored, and two keys with the same number
        // leave the later value. A key that is neither a number nor a comment is reported to
        // Lenient.Forgive, and its value is not read.
        foreach (var (id, value) in CfgRead.Rows(CfgRead.Section(table, section)))
            if (int.TryParse(id, CultureInfo.InvariantCulture, out var number))
                map[number] = read(ValueText.Of(value));
            else if (!CfgRead.IsComment(id))
                Lenient.Forgive($"\"{id}\" is no id.");
    }

    /// <summary>
    /// Needs its own parser, because the keys are template names instead of ids and each value is
    /// itself a table from missile name to template name.
    /// </summary>
    void ParseMissilePrefab(Dictionary<string, object?> table, string section)
    {
        missilePrefabDic.Clear();
        // A plane whose value is not an object is skipped. It then has no entry, so
        // GetMissilePrefabNameWithPlanePrefabName answers with the missile's own name, just as it
        // does for a missile that the plane's table lacks.
        foreach (var (plane, value) in CfgRead.Rows(CfgRead.Section(table, section)))
            if (value is Dictionary<string, object?> missiles)
                missilePrefabDic[plane] = missiles.ToDictionary(missile => missile.Key, missile => ValueText.Of(missile.Value));
    }
}
