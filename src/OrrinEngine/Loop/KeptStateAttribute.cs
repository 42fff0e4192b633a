namespace OrrinEngine;

/// <summary>
/// Marks static state that deliberately survives <see cref="Engine.Reset"/>, such as a cache or a scratch buffer.
/// On a class it covers all static members. Any other mutable static must be reset: see <see cref="ResetStateAttribute"/>.
/// </summary>
/// <param name="reason">Why keeping it is harmless.</param>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Event | AttributeTargets.Class | AttributeTargets.Struct)]
public sealed class KeptStateAttribute(string reason) : Attribute
{
    public string Reason { get; } = reason;
}
