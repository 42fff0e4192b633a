namespace Zarn;

/// <summary>The requirement for buying a plane.</summary>
public enum PlaneUnlockType
{
    level = 0,
    starNum = 1,
    achi = 2,
    medal = 3,
    free = 4,
    cashPackOnly = 5,
    gift = 6,
}
