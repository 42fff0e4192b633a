/*
 * Turns a brain's state changes, weighted picks and target status into text and passes it to
 * Debugger. The specialised methods build their line with NameOf and, for states,
 * GetAIPlaneStateName, then go through LogWarning. Log, LogWarning and LogError drop the message
 * when the entity is null, whereas DrawLine takes no entity and hands its line to DebugLines.
 */
namespace Zarn;

/// <summary>Log lines for following one brain's decisions while debugging. Nothing in the AI depends on them.</summary>
[PublicApi]
public static partial class AILogger
{
    /// <summary>
    /// A type without an entry in the dictionary shows as its bare enum name in brackets.
    /// </summary>
    public static string GetAIPlaneStateName(AIPlaneStateType stateType) =>
        aiPlaneStateNameDic.TryGetValue(stateType, out var description) ? $"{description} [{stateType}]" : $"[{stateType}]";

    [PublicApi]
    public static void LogAIPlaneStateEnter(AIPlaneEntity? entity, IAIPlaneState state) =>
        LogWarning(entity, $"AI = {NameOf(entity)}, 进入状态 = {GetAIPlaneStateName(state.StateType)}");

    [PublicApi]
    public static void LogCanEnterStateList(AIPlaneEntity? entity, List<AIPlaneStateType> states, List<float> probs, float totalProb, float randomVal)
    {
        // Zip pairs by index and stops at the shorter list; TrimEnd drops the separator after the
        // last pair.
        var candidates = string.Concat(states.Zip(probs, (state, prob) => $"{GetAIPlaneStateName(state)}_{prob} #")).TrimEnd('#');
        LogWarning(entity, $"AI = {NameOf(entity)}, 可选状态 = [{candidates} 总概率 = {totalProb} 随机概率 = {randomVal}]");
    }

    [PublicApi]
    public static void LogAITargetCondition(AIPlaneEntity? entity, AIAttackTargetStatus targetStatus) =>
        LogWarning(entity, $"AI = {NameOf(entity)}, 目标状态: {targetStatus}]");

    public static void Log(AIPlaneEntity? entity, string message)
    {
        if (entity != null) Debugger.Log(message);
    }

    public static void Log(AIPlaneEntity? entity, string format, params object?[] args)
    {
        if (entity != null) Debugger.LogFormat(format, args);
    }

    public static void LogWarning(AIPlaneEntity? entity, string message)
    {
        if (entity != null) Debugger.LogWarning(message);
    }

    [PublicApi]
    public static void LogError(AIPlaneEntity? entity, string message)
    {
        if (entity != null) Debugger.LogError(message);
    }

    /// <summary>Draws a line in development builds.</summary>
    /// <param name="duration">Seconds; 0 is this frame only.</param>
    [PublicApi]
    public static void DrawLine(Vector3 p1, Vector3 p2, Color color, float duration) => DebugLines.Add(p1, p2, color, duration);

    /// <summary>
    /// Accepts null because callers build their text before LogWarning tests the entity.
    /// </summary>
    static string? NameOf(AIPlaneEntity? entity) => entity?.AITrans.WorldObject.Name;
}
