namespace OrrinEngine;

/// <summary>Places a component class in the order of creation and of each step. See <see cref="StepOrder"/>.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ExecutionOrderAttribute(int order) : Attribute
{
    public int Order { get; } = order;
}
