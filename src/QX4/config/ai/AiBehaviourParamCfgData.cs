namespace Zarn;

/// <summary>The fighting skill of each AI pilot.</summary>
public class AiBehaviourParamCfgData : AiLevelCfgData<AIBehaviourParam>
{
    public override string ConfigFileName => "aiBehaviourParamData";

    /// <summary>The skill of an AI pilot. Ids outside the table use its first or last row; null if the table is empty.</summary>
    public AIBehaviourParam? GetAIBehaviourParam(int aiId) => Get(aiId);
}
