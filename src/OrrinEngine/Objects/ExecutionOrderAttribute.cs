namespace OrrinEngine;

/// <summary>Sets a component class's place in the order of creation and of each step. See <see cref="StepOrder"/>.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ExecutionOrderAttribute(int order) : Attribute
{
    public int Order { get; } = order;
}
