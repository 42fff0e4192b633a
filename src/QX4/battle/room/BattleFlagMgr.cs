using Zarn.QX4;

namespace Zarn;

/// <summary>Access to the flags, which the scripts manage. Each flag is the same object during the whole battle.</summary>
public static class BattleFlagMgr
{
    static readonly ScriptTable flags = new("BattleFlagMgr");

    /// <summary>The camp whose flag the scripts return next.</summary>
    public static Camp mCurCamp { get; set; }

    /// <returns>Null in a battle without flags.</returns>
    public static BattleFlag? GetBattleFlag(Camp camp) => Get<BattleFlag>(camp, "BattleFlag");

    /// <inheritdoc cref="GetBattleFlag"/>
    public static BattleFlagBase? GetBattleFlagBase(Camp camp) => Get<BattleFlagBase>(camp, "BattleFlagBase");

    public static BattleFlag? GetEnemyBattleFlag(Camp myCamp) => GetBattleFlag(EnemyOf(myCamp));

    [PublicApi]
    public static BattleFlagBase? GetEnemyBattleFlagBase(Camp myCamp) => GetBattleFlagBase(EnemyOf(myCamp));

    /// <summary>True if a unit carries the enemy's flag.</summary>
    public static bool IsUnitCapturingFlag(UnitManager? unit) =>
        unit.Exists() && GetEnemyBattleFlag(unit.Camp) is { flagStatus: BattleFlagStatus.Moving } flag && flag.hashCode == unit.HashCode;

    /// <summary>Updates the flags' bases from the room. They are sent each time this client joins the battle.</summary>
    public static void UpdateBases(object[] bases) => flags.Tell("UpdateBases", bases.Cast<BattleFlagBase>().ToArray());

    /// <summary>Updates all flags from the room. They are sent after every change.</summary>
    public static void UpdateFlags(object[] records) => flags.Tell("UpdateFlags", records.Cast<BattleFlag>().ToArray());

    public static void Clear()
    {
        if (flags.Has("Clear")) flags.Tell("Clear");
    }

    static Camp EnemyOf(Camp camp) => camp == Camp.Blue ? Camp.Red : Camp.Blue;

    static T? Get<T>(Camp camp, string key) where T : class
    {
        mCurCamp = camp;
        return flags.Value<T>(key);
    }

    [ResetState]
    static void Reset() => mCurCamp = default;
}
