/*
 * Reads the weapon table from JSON text and answers questions about weapons by ID. For each row,
 * Load puts the ID into the list of its weapon type and keeps the row's numbers as a WeaponAttr.
 * The getters search these objects, so until Load has run they find nothing and give their
 * fallback values. FindGaps starts from the ID lists instead and checks that missiles and decoys
 * have their models and sounds.
 */
namespace Zarn;

/// <summary>The attributes of all weapons.</summary>
public class WeaponAttrCfgData : TextCfgData
{
    const int CampaignWeapon = 51;
    const int WidestTraceAngle = 70; // degrees, of a missile that the table lacks

    readonly List<WeaponAttr> attrList = [];
    readonly ParameterType[] ignoreKeyArr =
        [ParameterType.missileSpeed, ParameterType.maxTraceAngle, ParameterType.cannonSpeed, ParameterType.missileSpeedUp];

    public List<int> MissileList { get; } = [];

    public List<int> CannonList { get; } = [];

    public List<int> MissileGrList { get; } = [];

    public List<int> DecoyList { get; } = [];

    public override string ConfigFileName => "weaponAttr";

    public override void Load(string? cfgDataContent)
    {
        attrList.Clear();
        if (TryParse(cfgDataContent) is not { } table) return;
        // Empties the lists in place, so a list obtained earlier from GetWeaponList shows the new
        // IDs after a reload.
        foreach (var list in (List<int>[])[MissileList, CannonList, MissileGrList, DecoyList]) list.Clear();

        foreach (var (key, value) in CfgRead.Rows(table))
        {
            var id = CfgRead.Int(key);
            var type = CfgDataUtils.GetWeaponType(id);
            // Runs before the row is checked: an ID whose row is no object is still listed, yet
            // GetWeaponAttr returns null for it.
            GetWeaponList(type).Add(id);
            if (Lenient.Object(value) is not { } row) continue;

            var attr = new Dictionary<ParameterType, float>(new ParameterTypeComparer());
            // If two numbers map to the same type, the later one wins.
            foreach (var (number, amount) in CfgRead.Rows(row)) attr[CfgDataUtils.ParamId2Type(CfgRead.Int(number))] = CfgRead.Float(amount);
            attrList.Add(new WeaponAttr(type, id, attr));
        }
    }

    public WeaponAttr? GetWeaponAttr(int weaponId)
    {
        foreach (var weapon in attrList)
            if (weapon.Id == weaponId)
                return weapon;

        return null;
    }

    public float GetMissileTraceAngle(int weaponId) => GetWeaponAttr(weaponId)?.GetAttrValueOrDefault(ParameterType.missileTraceAngle, 0) ?? 0;

    /// <summary>
    /// A weapon without a WeaponAttr gives 70, but one that has it and lacks this attribute gives
    /// 0, because ?? acts only on null.
    /// </summary>
    [PublicApi]
    public float GetMissileMaxTraceAngle(int weaponId) =>
        GetWeaponAttr(weaponId)?.GetAttrValueOrDefault(ParameterType.maxTraceAngle, 0) ?? WidestTraceAngle;

    public float GetCannonPrecision(int weaponId) => GetWeaponAttr(weaponId)?.GetAttrValueOrDefault(ParameterType.cannonPrecision, 0) ?? 0;

    public List<int> GetWeaponList(WeaponType weaponType) => weaponType switch
    {
        WeaponType.Cannon => CannonList,
        WeaponType.Missile => MissileList,
        WeaponType.MissileGr => MissileGrList,
        WeaponType.Decoy => DecoyList,
        _ => throw new ArgumentOutOfRangeException(nameof(weaponType), weaponType, null),
    };

    public bool IsCampaignWeapon(int weaponId) => weaponId == CampaignWeapon;

    /// <summary>True for attributes that are not shown to players.</summary>
    [PublicApi]
    public bool IsIgnoreOnUI(ParameterType pType) => ignoreKeyArr.Contains(pType);

    /// <summary>Every missile has a model below the wing and one in flight, and a sound for own launches and for others'. A decoy has one sound.</summary>
    internal override IEnumerable<string> FindGaps()
    {
        UnitsAudioHelper.LoadAudioConfigData();
        int[] missiles = [.. MissileList, .. MissileGrList];
        var models = CfgDataCollection.GetPlaneMiscCfgData();
        var sounds = missiles.SelectMany(id => new[] { $"Missile_fire_{id}", $"Missile_fire2_{id}" }).Concat(DecoyList.Select(id => $"Decoy_fire_{id}"));
        // Missiles without a name drop out here, since the first check below reports them by ID.
        var names = missiles.Select(models.GetWeaponId2Name).OfType<string>().Distinct();
        using var flying = Assets.Load<WorldObject>("particle_prefab_MissileTrace");
        // Null if the asset or its component is missing; every model name is then reported as a
        // gap.
        var flyingNames = flying.Asset.OrNull()?.GetComponent<MissileModelManager>().OrNull()?.MissileModels.Select(model => model.OrNull()?.Name);
        // Building the list runs the lazy queries at once, while the loaded asset is still held.
        return
        [
            .. missiles.Where(id => models.GetWeaponId2Name(id) == null).Select(id => $"Missile {id} needs a \"weaponName\" in planeMiscCfg.json."),
            .. names.Except(flyingNames ?? []).Select(name => $"MissileTrace.json needs \"{name}\" among its \"MissileModels\"."),
            .. sounds.Where(id => UnitsAudioHelper.GetAudioPath(id) == null).Select(id => $"AudioConfig.json needs \"{id}\"."),
        ];
    }
}
