/*
 * Wraps a dictionary of bonuses by parameter type, which the caller supplies or the constructor
 * computes once from a pilot's data.
 */
namespace Zarn;

/// <summary>The bonuses of one pilot.</summary>
[PublicApi]
public class PilotAttrWrapper(Dictionary<ParameterType, float> attrDic)
{
    public PilotAttrWrapper() : this([])
    {
    }

    /// <summary>
    /// Injury plays no part here; PilotMgr.GetRealtimePilotEfxAttr does consider it.
    /// </summary>
    public PilotAttrWrapper(PilotMember? pilotMember, GameContext gameContext)
        : this(pilotMember == null ? [] : PilotUtils.GetPilotAddAttr(pilotMember.ToCallArgPilotMember(), gameContext, GetPilotAttrMode.Default))
    {
    }

    /// <summary>Creates an object without bonuses.</summary>
    public static PilotAttrWrapper Empty => new();

    /// <summary>
    /// A type without an entry gives 0, the same as a stored 0.
    /// </summary>
    [PublicApi]
    public float GetAttrOrDefault(ParameterType paramType) => attrDic.GetValueOrDefault(paramType);

    public override string ToString() => $"[PilotAttrWrapper: attrDic={Json.Write(attrDic)}]";
}
