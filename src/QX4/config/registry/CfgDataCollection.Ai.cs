namespace Zarn;

public static partial class CfgDataCollection
{
    public static AiGradeParamCfgData GetAiGradeParamCfgData() => GetTextCfg<AiGradeParamCfgData>();

    public static AILocationWeightCfgData GetAiLocationWeightCfgData() => GetTextCfg<AILocationWeightCfgData>();

    public static AiBehaviourParamCfgData GetAiBehaviourParamCfgData() => GetTextCfg<AiBehaviourParamCfgData>();

    public static AIMoveStateParamCfgData GetAIMoveStateParamCfgData() => GetTextCfg<AIMoveStateParamCfgData>();

    public static AiPlaneStateArgCfgData GetAiPlaneStateArgCfgData() => GetTextCfg<AiPlaneStateArgCfgData>();

    public static AiPlaneStateCondCfgData GetAiPlaneStateCondCfgData() => GetTextCfg<AiPlaneStateCondCfgData>();
}
