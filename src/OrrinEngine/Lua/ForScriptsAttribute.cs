namespace OrrinEngine;

/// <summary>Opens a type to Lua scripts although the type around it is marked <see cref="NotForScriptsAttribute"/>.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct)]
public sealed class ForScriptsAttribute : Attribute;
