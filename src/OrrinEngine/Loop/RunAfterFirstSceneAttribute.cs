namespace OrrinEngine;

/// <summary>A static method to run once, right after the first scene's objects were created.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class RunAfterFirstSceneAttribute : Attribute;
