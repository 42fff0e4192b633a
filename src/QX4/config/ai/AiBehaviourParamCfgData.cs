namespace Zarn;

/// <summary>How well each AI pilot fights.</summary>
public class AiBehaviourParamCfgData : AiLevelCfgData<AIBehaviourParam>
{
    public override string ConfigFileName => "aiBehaviourParamData";

    /// <summary>Ids beyond the table count as its first or last; null when the table is empty.</summary>
    public AIBehaviourParam? GetAIBehaviourParam(int aiId) => Get(aiId);
}
