using System.Text.RegularExpressions;

namespace Zarn;

/// <summary>What ids and short texts of the config tables mean. Scripts use it too.</summary>
public static class CfgDataUtils
{
    /// <summary>0 for anything else.</summary>
    public static int EquipmentType2Id(EquipmentType equipType) => Enum.IsDefined(equipType) ? (int)equipType + 1 : 0;

    /// <summary>An unknown id counts as the engine's.</summary>
    public static EquipmentType Id2EquipmentType(int equipId) => equipId is >= 2 and <= 4 ? (EquipmentType)(equipId - 1) : EquipmentType.Engine;

    /// <summary>Each kind has its tens; 51 is the missile of the campaigns.</summary>
    public static WeaponType GetWeaponType(int weaponId) => weaponId switch
    {
        < 20 or 51 => WeaponType.Missile,
        >= 30 and < 40 => WeaponType.MissileGr,
        >= 40 and < 50 => WeaponType.Decoy,
        _ => WeaponType.Cannon,
    };

    /// <summary>An unknown number is logged and gives <see cref="ParameterType.none"/>.</summary>
    public static ParameterType ParamId2Type(int paramId)
    {
        if (Enum.IsDefined((ParameterType)paramId)) return (ParameterType)paramId;
        Log.Error($"ParamId2Type 转换错误, paramId :{paramId}");
        return ParameterType.none;
    }

    public static int ParamType2Id(ParameterType paramType) => (int)paramType;

    /// <summary>From 1 to 6; the id's hundreds tell.</summary>
    public static int GetCityLevelByCityId(int cityId) => 6 - Math.Clamp(cityId / 100 % 10, 0, 5);

    /// <summary>Reads "1001:5,2002:10". Parts that are no rewards are left out; without a text there is none.</summary>
    public static List<Reward>? ParseReward(string? rwd)
    {
        if (string.IsNullOrEmpty(rwd)) return null;
        var rewards = new List<Reward>();
        foreach (var part in rwd.Split(','))
            if (part.Split(':') is [var id, var amount, ..] && int.TryParse(amount, out var amt))
                rewards.Add(new Reward { id = id, amt = amt });

        return rewards;
    }

    /// <summary>True for a season's card, such as "S12".</summary>
    public static bool IsSeasonCardPrefix(string str) => Regex.IsMatch(str, @"S\d+$");

    /// <summary>The host and port between "://" and the next slash.</summary>
    public static string GetIpFromUrl(string url)
    {
        var scheme = url.IndexOf("://", StringComparison.Ordinal);
        return url[(scheme < 0 ? 0 : scheme + 3)..].Split('/')[0];
    }

    public static string ConnectWithSplit(IEnumerable<string>? source, char split) => ConnectWithSplit(source, split.ToString());

    /// <summary>Puts the separator behind each item, then takes the last character away.</summary>
    public static string ConnectWithSplit(IEnumerable<string>? source, string split)
    {
        var joined = string.Concat((source ?? []).Select(item => item + split));
        return joined.Length == 0 ? "" : joined[..^1];
    }
}
