namespace OrrinEngine;

/// <summary>A static method that puts its class's static state back to the program's start, run by <see cref="Engine.Reset"/>.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ResetStateAttribute : Attribute;
