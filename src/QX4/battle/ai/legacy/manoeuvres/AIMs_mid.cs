/*
 * Flies a manoeuvre for a time taken from its row, then picks the next one at random outside a
 * static list of ignored types. That list is reconsidered on entry and again just before the pick.
 */
using static Zarn.AIMoveStateType;

namespace Zarn;

/// <summary>A manoeuvre at medium distance. The following ones avoid one side, which all legacy planes share and rarely change.</summary>
public class AIMs_mid : AIMoveStateGen
{
    /// <summary>
    /// Both sides are ranges of enum values, so the order of the enum's members matters: a type
    /// inserted between two ends joins that side.
    /// </summary>
    static readonly AIMoveStateType[] leftSideCategory = Array.FindAll(Enum.GetValues<AIMoveStateType>(), IsLeftSideMoveType);
    static readonly AIMoveStateType[] rightSideCategory = Array.FindAll(Enum.GetValues<AIMoveStateType>(), type => type is >= mid_rightHoriz and <= mid_rightDownOut);
    static readonly List<AIMoveStateType> ignoreStateList = [];

    public static bool IsLeftSideMoveType(AIMoveStateType msType) => msType is >= mid_leftHoriz and <= mid_leftDownOut;

    public override void AIEnter(AIEntity entity)
    {
        base.AIEnter(entity);
        // Must follow the base call, which sets a time scaled by level.
        sustainTime = GetRandomSustainTime(); // the same at every level
        ResetIgnoreStateList(entity);
    }

    protected override void SwitchToNextState(AIEntity entity)
    {
        ResetIgnoreStateList(entity);
        SwitchStateWithout(ignoreStateList, entity);
    }

    [ResetState]
    static void Reset() => ignoreStateList.Clear();

    void ResetIgnoreStateList(AIEntity entity)
    {
        if (ignoreStateList.Count > 0)
        {
            if (Time.Now <= entity.lastChangeDirectionTime + entity.changeDirectionTime) return;
            // Stamped before the draw, so a list that is kept also waits a full
            // changeDirectionTime.
            entity.lastChangeDirectionTime = Time.Now;
            if (Rng.Chance(0.5f)) return;
        }

        ignoreStateList.Clear();
        ignoreStateList.AddRange(IsLeftSideMoveType(MSType) ? leftSideCategory : rightSideCategory);
    }
}
