namespace OrrinEngine;

/// <summary>Marks a static method that resets its class's static state. <see cref="Engine.Reset"/> runs it.</summary>
/// <remarks>An analyser requires one for every mutable static. A generic class also passes it to <see cref="Engine.AddResetHook"/>.</remarks>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ResetStateAttribute : Attribute;
