namespace OrrinEngine;

/// <summary>Like <see cref="ResetStateAttribute"/>, for the loop's own classes: the engine calls these by name, in a fixed order, before all others.</summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class ResetInOrderAttribute : Attribute;
