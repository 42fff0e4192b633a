using Zarn.SM;

namespace Zarn;

public static class Extensions
{
    /// <summary>Goes to a state, adding it and starting the machine when needed.</summary>
    public static void EnterState<T>(this StateMachine machine) where T : StateNode, new()
    {
        if (machine.TryGetNode<T>() == null) machine.AddNode<T>();
        if (machine.CurrentNode == "")
            machine.Run<T>();
        else
            machine.ChangeState<T>();
    }
}
