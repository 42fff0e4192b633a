using System.Text.RegularExpressions;

namespace Zarn;

/// <summary>Converts ids and short texts of the config tables. Scripts use it too.</summary>
public static class CfgDataUtils
{
    /// <summary>The id of an equipment type; 0 for unknown types.</summary>
    public static int EquipmentType2Id(EquipmentType equipType) => Enum.IsDefined(equipType) ? (int)equipType + 1 : 0;

    /// <summary>The equipment type of an id; the engine for unknown ids.</summary>
    public static EquipmentType Id2EquipmentType(int equipId) => equipId is >= 2 and <= 4 ? (EquipmentType)(equipId - 1) : EquipmentType.Engine;

    /// <summary>
    /// The type of a weapon: below 20 an air missile, 20 to 29 a cannon, 30 to 39 a ground missile, 40 to 49 a decoy, 51 the campaign missile. All others count as cannons.
    /// </summary>
    public static WeaponType GetWeaponType(int weaponId) => weaponId switch
    {
        < 20 or 51 => WeaponType.Missile,
        >= 30 and < 40 => WeaponType.MissileGr,
        >= 40 and < 50 => WeaponType.Decoy,
        _ => WeaponType.Cannon,
    };

    /// <summary>The parameter type of a number. An unknown number is logged and gives <see cref="ParameterType.none"/>.</summary>
    public static ParameterType ParamId2Type(int paramId)
    {
        if (Enum.IsDefined((ParameterType)paramId)) return (ParameterType)paramId;
        Log.Error($"ParamId2Type 转换错误, paramId :{paramId}");
        return ParameterType.none;
    }

    public static int ParamType2Id(ParameterType paramType) => (int)paramType;

    /// <summary>The level of a city, from 1 to 6, which follows from the hundreds of its id.</summary>
    public static int GetCityLevelByCityId(int cityId) => 6 - Math.Clamp(cityId / 100 % 10, 0, 5);

    /// <summary>Parses rewards such as "1001:5,2002:10". Invalid parts are left out; null without a text.</summary>
    public static List<Reward>? ParseReward(string? rwd)
    {
        if (string.IsNullOrEmpty(rwd)) return null;
        var rewards = new List<Reward>();
        foreach (var part in rwd.Split(','))
            if (part.Split(':') is [var id, var amount, ..] && int.TryParse(amount, out var amt))
                rewards.Add(new Reward { id = id, amt = amt });

        return rewards;
    }

    /// <summary>True for the name of a season card, such as "S12".</summary>
    public static bool IsSeasonCardPrefix(string str) => Regex.IsMatch(str, @"S\d+$");

    /// <summary>The host and port of a URL.</summary>
    public static string GetIpFromUrl(string url)
    {
        var scheme = url.IndexOf("://", StringComparison.Ordinal);
        return url[(scheme < 0 ? 0 : scheme + 3)..].Split('/')[0];
    }

    public static string ConnectWithSplit(IEnumerable<string>? source, char split) => ConnectWithSplit(source, split.ToString());

    /// <summary>Joins items with a separator after each one, and then removes the last character.</summary>
    public static string ConnectWithSplit(IEnumerable<string>? source, string split)
    {
        var joined = string.Concat((source ?? []).Select(item => item + split));
        return joined.Length == 0 ? "" : joined[..^1];
    }
}
