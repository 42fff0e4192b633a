namespace Zarn;

/// <summary>The items that the player has used in the current battle. The scripts fill and read both tables.</summary>
public static class FightConsumeMgr
{
    static readonly Dictionary<int, int> consumeWeaponAmount = [];
    static readonly Dictionary<int, int> consumeColorSmokeAmount = [];

    /// <summary>The used amounts by weapon id. It is the live table.</summary>
    public static Dictionary<int, int> GetConsumeWeapon() => consumeWeaponAmount;

    /// <summary>The used amounts by colour id. It is the live table.</summary>
    public static Dictionary<int, int> GetConsumeColorSmoke() => consumeColorSmokeAmount;

    [ResetState]
    public static void Clear()
    {
        consumeWeaponAmount.Clear();
        consumeColorSmokeAmount.Clear();
    }

    /// <summary>Does nothing. Scripts can replace it.</summary>
    public static void Log() { }
}
