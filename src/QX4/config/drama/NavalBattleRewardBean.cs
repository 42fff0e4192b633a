namespace Zarn;

/// <summary>The rewards of a naval battle mission.</summary>
[PublicApi]
public class NavalBattleRewardBean
{
    public int cannonBatteryExp;
    public int missileBatteryExp;
    public List<NavalBattleTaskReward> taskRewardList = [];

    /// <summary>The first reward, or an empty one if there is none.</summary>
    [PublicApi]
    public NavalBattleTaskReward GetMajorReward() => taskRewardList.FirstOrDefault() ?? new NavalBattleTaskReward();

    public override string ToString() =>
        $"[NavalBattleRewardBean: cannonBatteryExp={cannonBatteryExp}, missileBatteryExp={missileBatteryExp}, taskRewardList={Json.Write(taskRewardList)}]";
}
