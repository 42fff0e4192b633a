/*
 * Adds a target count and a reward text to an activity's period.
 */
namespace Zarn;

public class RewardSharePeriod : BasicOACfgPeriod
{
    public int targetCount;
    public string reward;
}
