namespace Zarn;

/// <summary>The planes and weapons of an AI pilot.</summary>
public class AIPlaneAttr
{
    public int MissileID;
    public int CannonID;
    public int MissileGrID;
    public int DecoyID;
    public int CoatID;
    public int CombatPower1; // in duels
    public int CombatPower2; // in all other modes
    public List<string>? BadgeInfo;
    public List<int> PlaneIdList = [];
    public Dictionary<ParameterType, float> Attr = new(new ParameterTypeComparer());
    public int Pilot;

    /// <summary>A random one of the pilot's planes; 0 if he has none.</summary>
    public int GetPlaneId() => PlaneIdList.Count switch
    {
        0 => 0,
        1 => PlaneIdList[0],
        var count => PlaneIdList[Rng.Range(0, count)],
    };

    /// <summary>The value of an attribute; 0 if it is missing.</summary>
    public float GetAttrValueOrDefault(ParameterType pType) => Attr.GetValueOrDefault(pType);

    public override string ToString() =>
        $"[AIPlaneAttr: MissileID={MissileID}, CannonID={CannonID}, MissileGrID={MissileGrID}, DecoyID={DecoyID}, CoatID={CoatID}, " +
        $"CombatPower1={CombatPower1}, CombatPower2={CombatPower2}, PlaneIdList={Json.Write(PlaneIdList)},BadgeInfo={BadgeInfo}, Attr={Json.Write(Attr)}]";
}
