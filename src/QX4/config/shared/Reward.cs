/*
 * Holds one parsed reward: CfgDataUtils.ParseReward turns "1001:5" into id "1001" and amt 5.
 */
namespace Zarn;

public class Reward
{
    public string id;
    public int amt;
}
