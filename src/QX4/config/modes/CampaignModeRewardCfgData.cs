/*
 * Looks up what a campaign battle pays by game mode and room level. Load empties the dictionary
 * and turns each row into a CampaignModeRewardConfig through Read. The order of rows within a mode
 * matters, since GetConfig takes the row at room level minus 1.
 */
using Zarn.QX4;

namespace Zarn;

/// <summary>Rewards of campaign battles by mode and room level.</summary>
public class CampaignModeRewardCfgData : TextCfgData
{
    readonly Dictionary<GameMode, List<CampaignModeRewardConfig>> rewards = [];

    public override string ConfigFileName => "campaignModeReward";

    public override void Load(string? cfgDataContent)
    {
        rewards.Clear();
        foreach (var (mode, value) in CfgRead.Rows(Parse(cfgDataContent)))
        {
            // The variable and the dictionary refer to the same new list, so the rows added below
            // need no storing afterwards.
            var levels = rewards[(GameMode)CfgRead.Int(mode)] = [];
            foreach (var level in CfgRead.List(value, mode)) levels.Add(Read(CfgRead.Object(level, mode)));
        }
    }

    /// <param name="roomLevel">From 1 on.</param>
    [PublicApi]
    public CampaignModeRewardConfig GetConfig(GameMode gameMode, int roomLevel) => rewards[gameMode][roomLevel - 1];

    /// <summary>
    /// The bonus is text such as "1,1.5,2", which becomes an array of three numbers; its length is
    /// not checked here.
    /// </summary>
    static CampaignModeRewardConfig Read(Dictionary<string, object?> row) => new()
    {
        Reward = DataUtil.TryGetString(row, "reward"),
        KillScore = DataUtil.TryGetInt(row, "killScore"),
        DamageScore = DataUtil.TryGetFloat(row, "damageScore"),
        BonusArr = Array.ConvertAll(DataUtil.TryGetString(row, "bonus").Split(','), CfgRead.Float),
        Time1 = DataUtil.TryGetInt(row, "time1"),
        Time2 = DataUtil.TryGetInt(row, "time2"),
        HP1 = DataUtil.TryGetFloat(row, "hp1"),
        HP2 = DataUtil.TryGetFloat(row, "hp2"),
        Score1 = DataUtil.TryGetInt(row, "score1"),
        Score2 = DataUtil.TryGetInt(row, "score2"),
    };
}
