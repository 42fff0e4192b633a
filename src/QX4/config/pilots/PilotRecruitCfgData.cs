namespace Zarn;

/// <summary>The probability of each pilot among recruits.</summary>
public class PilotRecruitCfgData : TextCfgData
{
    readonly Dictionary<int, int> dataDic = [];
    Dictionary<int, float>? probWithPilotQuality;

    /// <summary>Weights by pilot id.</summary>
    [PublicApi]
    public Dictionary<int, int> DataDic => dataDic;

    public override string ConfigFileName => "pilotRecruitCfgData";

    public override void Load(string? cfgDataContent)
    {
        dataDic.Clear();
        probWithPilotQuality = null;
        foreach (var (id, weight) in CfgRead.Rows(Parse(cfgDataContent))) dataDic[CfgRead.Int(id)] = CfgRead.Int(weight);
    }

    /// <summary>The share of recruits with this quality, from 0 to 1.</summary>
    [PublicApi]
    public float GetProbByPilotQuality(int pilotQuality)
    {
        if (probWithPilotQuality == null) InitProbByPilotQuality();
        return probWithPilotQuality!.GetValueOrDefault(pilotQuality);
    }

    /// <summary>Recomputes the shares. Pilots that are missing in the pilot table don't count.</summary>
    public void InitProbByPilotQuality()
    {
        var pilots = CfgDataCollection.GetPilotCfgData();
        var known = dataDic.Where(entry => pilots.IsValidPilotId(entry.Key)).ToList();
        var total = Math.Max(known.Sum(entry => entry.Value), 1);
        probWithPilotQuality = known
            .GroupBy(entry => pilots.GetPilotQuality(entry.Key), entry => entry.Value)
            .ToDictionary(quality => quality.Key, quality => (float)quality.Sum() / total);
    }
}
