namespace Zarn;

/// <summary>What a collection of coats is worth in battle.</summary>
public class CoatCollectionCfgData : TextCfgData
{
    readonly List<(int Score, float Buff)> steps = [];

    public override string ConfigFileName => "coatCollection";

    public override void Load(string? cfgDataContent)
    {
        steps.Clear();
        foreach (var (score, value) in CfgRead.Rows(Parse(cfgDataContent)))
            steps.Add((CfgRead.Int(score), CfgRead.Float(ValueText.Of(CfgRead.Member(CfgRead.Object(value, score), "buffVal")))));
    }

    /// <summary>The value of the last step before the first that the score misses. Steps go upwards in the file.</summary>
    public float GetBuffVal(int score) => steps.TakeWhile(step => step.Score <= score).LastOrDefault().Buff;
}
