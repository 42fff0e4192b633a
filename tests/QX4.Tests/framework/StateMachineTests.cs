/*
 * Checks in what order StateMachine calls its nodes and what it refuses. The nodes note each
 * OnEnter, with its parameter, and each OnExit in the static calls list, cleared before each test.
 * Nodes are registered by type, started with Run or EnterState and switched with ChangeState, and
 * they are named by their full type name.
 */
using Zarn;
using Zarn.SM;

namespace QX4.Tests;

public class StateMachineTests
{
    static readonly List<string> calls = [];

    readonly StateMachine machine = new("owner");

    public StateMachineTests()
    {
        Engine.Reset();
        calls.Clear();
    }

    [Fact]
    public void AChangeLeavesTheOldNodeBeforeItEntersTheNew()
    {
        // Updating with no node running must pass quietly.
        machine.Update();
        machine.AddNode<Climb>();
        machine.AddNode<Dive>();
        machine.Run<Climb>(1);
        machine.ChangeState<Dive>(2);
        // Changing to the node already running is not ignored: it exits and enters again, so
        // current and previous are both Dive.
        machine.ChangeState<Dive>(3);

        Assert.Equal(["Climb enter 1", "Climb exit", "Dive enter 2", "Dive exit", "Dive enter 3"], calls);
        Assert.Equal((typeof(Dive).FullName, typeof(Dive).FullName), (machine.CurrentNode, machine.PreviousNode));
    }

    [Fact]
    public void UnknownAndRepeatedNodesAreRefused()
    {
        using var log = new LogCapture();
        // Run on an unregistered node throws and leaves the current name empty, whereas
        // ChangeState below only logs an error.
        Assert.Throws<InvalidOperationException>(() => machine.Run<Climb>());
        Assert.Equal("", machine.CurrentNode);

        // EnterState registers the node by itself, which is why the AddNode after it is reported
        // as a repeat.
        machine.EnterState<Climb>();
        machine.AddNode<Climb>();
        machine.ChangeState<Dive>();

        Assert.Equal(
            [$"Error: State node already existed : {typeof(Climb).FullName}", $"Error: Can not found state node : {typeof(Dive).FullName}"],
            log.Lines);
        // No parameter was passed, and null prints as nothing, hence the trailing space.
        Assert.Equal(["Climb enter "], calls);
        Assert.Single(machine.GetNodes());
    }

    abstract class Node : StateNode
    {
        public override void OnEnter(object? param) => calls.Add($"{GetType().Name} enter {param}");
        public override void OnExit() => calls.Add($"{GetType().Name} exit");
    }

    sealed class Climb : Node;

    sealed class Dive : Node;
}
