namespace Zarn;

/// <summary>What has to be reached before a plane can be bought.</summary>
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
