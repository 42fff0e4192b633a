/*
 * Numbers the kinds of bonus; an unset BonusItem.dbType is none.
 */
namespace Zarn;

public enum BonusType
{
    none = 0,
    gold = 1,
    diamond = 2,
    cannon = 3,
    missile = 4,
    powerFragment = 5,
    powerShard = 6,
    powerCrystal = 7,
}
