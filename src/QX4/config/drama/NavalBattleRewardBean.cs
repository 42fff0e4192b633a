namespace Zarn;

/// <summary>What a mission of the naval battle pays.</summary>
public class NavalBattleRewardBean
{
    public int cannonBatteryExp;
    public int missileBatteryExp;
    public List<NavalBattleTaskReward> taskRewardList = [];

    /// <summary>The first reward; an empty one when there is none.</summary>
    public NavalBattleTaskReward GetMajorReward() => taskRewardList.FirstOrDefault() ?? new NavalBattleTaskReward();

    public override string ToString() =>
        $"[NavalBattleRewardBean: cannonBatteryExp={cannonBatteryExp}, missileBatteryExp={missileBatteryExp}, taskRewardList={Json.Write(taskRewardList)}]";
}
