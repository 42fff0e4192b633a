namespace Zarn.SM;

/// <summary>A state machine with one state object for each class.</summary>
public class StateMachine(object? owner)
{
    readonly Dictionary<Type, IStateNode> nodes = new(100);
    IStateNode? curNode;
    IStateNode? preNode;

    public object? Owner { get; } = owner;

    /// <summary>The full class name of the current state; empty before the start.</summary>
    public string CurrentNode => curNode?.GetType().FullName ?? "";

    /// <summary>The current state; null before the start.</summary>
    public IStateNode? Current => curNode;

    [PublicApi]
    public string PreviousNode => preNode?.GetType().FullName ?? "";

    public void AddNode<TNode>() where TNode : IStateNode, new() => AddNode(new TNode());

    public void Run<TNode>(object? param = null) where TNode : IStateNode => Run(typeof(TNode), param);

    /// <summary>Starts the machine in a state.</summary>
    public void Run(Type entryNode, object? param = null)
    {
        curNode = preNode = TryGetNode(entryNode);
        if (curNode == null) throw new InvalidOperationException($"Not found entry node: {entryNode.FullName}");
        curNode.OnEnter(param);
    }

    public void ChangeState<TNode>(object? param = null) where TNode : IStateNode => ChangeState(typeof(TNode), param);

    /// <summary>Leaves the current state and enters another one. Entering the same state again is possible.</summary>
    public void ChangeState(Type nodeType, object? param = null)
    {
        if (TryGetNode(nodeType) is not { } next)
        {
            Logger.Error($"Can not found state node : {nodeType.FullName}");
            return;
        }

        preNode = curNode;
        curNode?.OnExit();
        curNode = next;
        next.OnEnter(param);
    }

    public TNode? TryGetNode<TNode>() where TNode : class, IStateNode => TryGetNode(typeof(TNode)) as TNode;

    public void Update() => curNode?.OnUpdate();

    /// <summary>All states in the order in which they were added.</summary>
    public IStateNode[] GetNodes() => [.. nodes.Values];

    void AddNode(IStateNode stateNode)
    {
        ArgumentNullException.ThrowIfNull(stateNode);
        var type = stateNode.GetType();
        if (nodes.ContainsKey(type))
        {
            Logger.Error($"State node already existed : {type.FullName}");
            return;
        }

        stateNode.OnCreate(this);
        nodes.Add(type, stateNode);
    }

    IStateNode? TryGetNode(Type type) => nodes.GetValueOrDefault(type);
}
