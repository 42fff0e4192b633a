namespace Zarn;

/// <summary>The dog fight of the player's plane.</summary>
public class DFMStateMachine : SceneBehaviour
{
    public static DfmStateEnum dfmStateEnum { get; private set; } = DfmStateEnum.None;
}
