namespace Zarn;

/// <summary>The battle bonus for a collection of coats.</summary>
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

    /// <summary>The bonus for a collection score, by steps in ascending order.</summary>
    [PublicApi]
    public float GetBuffVal(int score) => steps.TakeWhile(step => step.Score <= score).LastOrDefault().Buff;
}
