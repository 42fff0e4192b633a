using Zarn.QX4;

namespace Zarn;

/// <summary>Computes a battle's reward of power crystals on the client. The scripts define the amounts.</summary>
public static class BattleResultCalcSimulator
{
    // In fragments.
    const int ShardValue = 10;
    const int CrystalValue = 50;

    /// <inheritdoc cref="CalcRewardPowerCrystal_WithSeed"/>
    [PublicApi]
    public static void CalcRewardPowerCrystal_Online(Dictionary<string, object?> result, int gameMode, int argX, int playerLevel, int seed) =>
        CalcRewardPowerCrystal_WithSeed(result, gameMode, argX, playerLevel, seed);

    /// <summary>Adds the three amounts to the result, and sets "#crystalValue" to this reward's value.</summary>
    public static void CalcRewardPowerCrystal_WithSeed(Dictionary<string, object?> result, int gameMode, int argX, int playerLevel, int seed)
    {
        LunoEnvManager.Inst.FuncMgr!.CalcRewardPowerCrystal((GameMode)gameMode, argX, playerLevel, seed, out var fragments, out var shards, out var crystals);
        MergeResRewardSpec("powerFragment", fragments, result);
        MergeResRewardSpec("powerShard", shards, result);
        MergeResRewardSpec("powerCrystal", crystals, result);
        result["#crystalValue"] = fragments + ShardValue * shards + CrystalValue * crystals;
    }

    /// <summary>Adds a positive amount to the one in the result.</summary>
    public static void MergeResRewardSpec(string resType, int resValue, Dictionary<string, object?> result)
    {
        if (resValue > 0) result[resType] = Convert.ToInt32(result.GetValueOrDefault(resType)) + resValue;
    }
}
