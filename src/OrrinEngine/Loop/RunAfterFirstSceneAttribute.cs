namespace OrrinEngine;

/// <summary>Marks a static method that runs once, right after the first scene's objects were created.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class RunAfterFirstSceneAttribute : Attribute;
