using Servers.Sdk;

namespace Servers.Game;

/// <summary>Unlocks weapons for gold and diamonds. Those for power crystals are the client's own affair.</summary>
static class WeaponMethods
{
    /// <summary>The same prices as the client's table weaponPrice has.</summary>
    static readonly Dictionary<long, (string CostType, int Cost)> prices = new() { [24] = ("gold", 2000), [25] = ("diamond", 60) };

    public static readonly Method[] All = [new("WeaponLogic:UnlockWeapon", "weaponId:integer costType:text cost:integer", Unlock)];

    // Who has the weapon already pays nothing: the first answer was lost on its way, or the button was pressed twice.
    static object Unlock(GameCall call)
    {
        var (id, player) = ((int)call.Number("weaponId"), call.Player);
        Refusal.Unless(prices.TryGetValue(id, out var price) && price == (call["costType"], call.Number("cost")), ErrorCode.ApiParameterError, "this is no weapon's price");
        if (player.Weapons.Contains(id)) return PlayerMethods.Profile(call);

        Refusal.Unless((price.CostType == "gold" ? player.Gold : player.Diamond) >= price.Cost, ErrorCode.PermissionDenied);
        if (price.CostType == "gold") player.Gold -= price.Cost;
        else player.Diamond -= price.Cost;
        player.Weapons.Add(id);
        return PlayerMethods.Profile(call);
    }
}
