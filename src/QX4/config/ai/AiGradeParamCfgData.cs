namespace Zarn;

/// <summary>The preferences of AI pilots at each behaviour level.</summary>
public class AiGradeParamCfgData : AiLevelCfgData<AiGradeParam>
{
    public override string ConfigFileName => "aiGradeParam";

    /// <summary>The preferences at a level. Levels outside the table use its first or last row; null if the table is empty.</summary>
    public AiGradeParam? GetAiGradeParam(int aiLevel) => Get(aiLevel);
}
