namespace Zarn;

/// <summary>A task's reward: an amount of one item.</summary>
public class NavalBattleTaskReward
{
    public NavalBattleTaskRewardType rewardType = NavalBattleTaskRewardType.none;
    public int rewardAmount;

    public override string ToString() => $"[NavalBattleTaskReward: rewardType={rewardType}, rewardAmount={rewardAmount}]";
}
