namespace UIMark;

/// <summary>Ids of marks that only scripts use.</summary>
public enum CusMarkId
{
    None, StoreFestival, StoreWeek, NovicePack, Rank_1v1, Rank_2v2, Rank_4v4, GrowFund, TeamCarnival, FlyingAce, FighterCollector,
    OvervalueConversion, RareChest, EpicChest, LegendChest, CustomKey, Setting,
}
