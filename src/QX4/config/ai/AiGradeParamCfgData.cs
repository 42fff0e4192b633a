namespace Zarn;

/// <summary>What AI pilots of each behaviour level prefer.</summary>
public class AiGradeParamCfgData : AiLevelCfgData<AiGradeParam>
{
    public override string ConfigFileName => "aiGradeParam";

    /// <summary>Levels beyond the table count as its first or last; null when the table is empty.</summary>
    public AiGradeParam? GetAiGradeParam(int aiLevel) => Get(aiLevel);
}
