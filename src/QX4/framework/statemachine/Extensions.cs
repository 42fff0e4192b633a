using Zarn.SM;

namespace Zarn;

public static class Extensions
{
    /// <summary>Enters a state. If necessary, it is added and the machine is started.</summary>
    public static void EnterState<T>(this StateMachine machine) where T : StateNode, new()
    {
        if (machine.TryGetNode<T>() == null) machine.AddNode<T>();
        if (machine.CurrentNode == "")
            machine.Run<T>();
        else
            machine.ChangeState<T>();
    }
}
