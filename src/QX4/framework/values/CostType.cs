/// <summary>The currencies and items in which prices are paid.</summary>
public enum CostType
{
    none = 0,
    gold = 1,
    diamond = 2,
    powerFragment = 3,
    powerShard = 4,
    powerCrystal = 5,
    darkCrystal = 6,
    coinL = 7,
    keyC = 8,
    coinF = 9,
    warHonor = 10,
}
