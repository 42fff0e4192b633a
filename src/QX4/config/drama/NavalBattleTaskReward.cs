namespace Zarn;

/// <summary>So much of one thing for a task.</summary>
public class NavalBattleTaskReward
{
    public NavalBattleTaskRewardType rewardType = NavalBattleTaskRewardType.none;
    public int rewardAmount;

    public override string ToString() => $"[NavalBattleTaskReward: rewardType={rewardType}, rewardAmount={rewardAmount}]";
}
