namespace Zarn;

/// <summary>Data about a plane for the shop and the hangar.</summary>
public class PlaneEtcInfo
{
    public int Id;
    public PlaneCategory Category;
    public int Ord; // place in lists
    public PlaneAvailableLimit AvailableLimit;
    public PlaneUnlockType UnlockType;
    public int UnlockArg; // how much of that it takes
    public ResCost Price;
    public int AdvPri; // special offers
    public int PshPri;
    public int ActPri;
    public int GifPri;
    public float Scale;
    public TechnologPriceSys TPS;
    public int PushOrder;
    public float TechPriceMult = 1;
    public float EquipPriceMult = 1;
    public PlaneKind Kind;
}
