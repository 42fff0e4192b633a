namespace Zarn;

/// <summary>A task of an activity: reach an amount to get a reward.</summary>
public class OARewardTaskCfgItem
{
    public string targetType;
    public float targetAmount;
    public float targetAmount_CNY;
    public float targetAmount_USD;
    public string reward;

    public override string ToString() => $"[RewardTaskCfgItem: targetType={targetType}, targetAmount={targetAmount}, reward={reward}]";
}
