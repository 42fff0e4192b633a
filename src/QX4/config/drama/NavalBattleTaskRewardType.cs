/*
 * Names the kinds of reward; as exp is 0, a field must be set to none explicitly.
 */
namespace Zarn;

public enum NavalBattleTaskRewardType
{
    exp = 0,
    gold = 1,
    powerFragment = 2,
    powerShard = 3,
    powerCrystal = 4,
    none = 5,
}
