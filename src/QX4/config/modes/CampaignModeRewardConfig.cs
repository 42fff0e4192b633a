/*
 * Carries one row of campaign rewards, filled by CampaignModeRewardCfgData.Read; BonusArr comes
 * from comma-separated text.
 */
namespace Zarn;

/// <summary>The reward of a campaign battle.</summary>
public class CampaignModeRewardConfig
{
    public string Reward;
    public int KillScore;
    public float DamageScore;
    public float[] BonusArr;
    public int Time1;
    public int Time2;
    public float HP1;
    public float HP2;
    public int Score1;
    public int Score2;
}
