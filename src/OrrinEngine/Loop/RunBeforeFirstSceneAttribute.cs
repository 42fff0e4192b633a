namespace OrrinEngine;

/// <summary>Marks a static method that runs once, before the first scene is loaded.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class RunBeforeFirstSceneAttribute : Attribute;
