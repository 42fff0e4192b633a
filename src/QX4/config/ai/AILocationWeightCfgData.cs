namespace Zarn;

/// <summary>The weight of AI targets by their position.</summary>
public class AILocationWeightCfgData : TextCfgData
{
    List<float> disList = []; // the far ends of the distance bands
    readonly Dictionary<int, List<float>> locationWeight = []; // by area, a weight a band

    public override string ConfigFileName => "aiLocationWeight";

    public override void Load(string? cfgDataContent)
    {
        locationWeight.Clear();
        var table = Parse(cfgDataContent);
        disList = DataUtil.ParseFloatList(DataUtil.TryGetString(table, "-1"), ',');
        foreach (var area in table.Keys)
            if (area != "-1")
                locationWeight[CfgRead.Int(area)] = DataUtil.ParseFloatList(DataUtil.TryGetString(table, area), ',');
    }

    /// <summary>The weight for a sector and a distance. Beyond the last distance band the last weight applies; a sector without weights gives 0.</summary>
    public float GetCfgWeight(int area, float distance)
    {
        if (!locationWeight.TryGetValue(area, out var weights) || weights.Count == 0) return 0;
        var band = 0;
        while (band < disList.Count - 1 && disList[band] < distance) band++;
        return weights[Math.Min(band, weights.Count - 1)];
    }
}
