namespace Zarn;

/// <summary>Prices of weapons. Every pilot owns the first free weapon of each type.</summary>
public class WeaponPriceCfgData : TextCfgData
{
    readonly Dictionary<int, WeaponWares> weaponWaresDic = [];
    readonly Dictionary<WeaponType, int> freeWeaponDic = new(new WeaponTypeComparer());

    public IReadOnlyDictionary<WeaponType, int> FreeWeaponDic => freeWeaponDic;

    public override string ConfigFileName => "weaponPrice";

    public override void Load(string? cfgDataContent)
    {
        weaponWaresDic.Clear();
        freeWeaponDic.Clear();
        foreach (var (key, value) in CfgRead.Rows(TryParse(cfgDataContent)))
        {
            if (Lenient.Object(value) is not { } row) continue;
            var id = CfgRead.Int(key);
            var wares = new WeaponWares(row.GetInt("amt"), new ResCost(DataUtil.TryGetString(row, "typ"), row.GetInt("val")));
            weaponWaresDic[id] = wares;
            if (wares.IsFree) freeWeaponDic.TryAdd(CfgDataUtils.GetWeaponType(id), id);
        }
    }

    /// <summary>The price of a weapon; null if it is not for sale.</summary>
    public WeaponWares? GetWeaponWares(int weaponId) => weaponWaresDic.GetValueOrDefault(weaponId);

    public bool IsFreeWeapon(int weaponId) => freeWeaponDic.ContainsValue(weaponId);

    /// <exception cref="KeyNotFoundException">Every weapon of that kind costs something.</exception>
    public int GetFreeWeapon(WeaponType weaponType) => freeWeaponDic[weaponType];

    /// <summary>Everything with a price is on the weapon page, and the player starts with the free weapon of each kind.</summary>
    internal override IEnumerable<string> FindGaps()
    {
        var weapons = CfgDataCollection.GetWeaponAttrCfgData();
        WeaponType[] kinds = [WeaponType.Cannon, WeaponType.Missile, WeaponType.MissileGr, WeaponType.Decoy];
        return
        [
            .. kinds.Except(freeWeaponDic.Keys).Select(kind => $"No weapon of the kind {kind} is free."),
            .. from id in weaponWaresDic.Keys
               from gap in (string?[])
               [
                   weapons.GetWeaponAttr(id) != null ? null : "a row in weaponAttr.json",
                   .. new[] { $"WeaponName_{id}", $"WeaponStory_{id}" }.Select(text => TextKeyCheck.Has(text) ? null : $"the text \"{text}\""),
                   Assets.Has($"ui_sprite_Weapon_{id}") ? null : "a picture",
               ]
               where gap != null
               select $"Weapon {id} needs {gap}.",
        ];
    }
}
