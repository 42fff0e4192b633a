/*
 * Numbers the subtask types from 0 to 8; an unset field reads as A1.
 */
namespace Zarn;

public enum NavalBattleSubtaskType
{
    A1 = 0,
    A2 = 1,
    A3 = 2,
    B1 = 3,
    B2 = 4,
    B3 = 5,
    C1 = 6,
    C2 = 7,
    C3 = 8,
}
