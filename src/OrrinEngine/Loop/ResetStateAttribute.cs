namespace OrrinEngine;

/// <summary>A static method that puts its class's static state back to the program's start, run by <see cref="Engine.Reset"/>.</summary>
/// <remarks>An analyser requires one for every mutable static. A generic class also passes it to <see cref="Engine.AddResetHook"/>.</remarks>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ResetStateAttribute : Attribute;
