namespace Zarn;

/// <summary>What the player has used up in the running battle. The scripts fill and read both tables.</summary>
public static class FightConsumeMgr
{
    static readonly Dictionary<int, int> consumeWeaponAmount = [];
    static readonly Dictionary<int, int> consumeColorSmokeAmount = [];

    /// <summary>The live table of amounts by weapon id.</summary>
    public static Dictionary<int, int> GetConsumeWeapon() => consumeWeaponAmount;

    /// <summary>The live table of amounts by colour id.</summary>
    public static Dictionary<int, int> GetConsumeColorSmoke() => consumeColorSmokeAmount;

    [ResetState]
    public static void Clear()
    {
        consumeWeaponAmount.Clear();
        consumeColorSmokeAmount.Clear();
    }

    /// <summary>A hook that scripts can replace.</summary>
    public static void Log() { }
}
