namespace OrrinEngine;

/// <summary>Lets Lua scripts read the marked property or field, but not assign it. On a class it applies to all properties and fields.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Property | AttributeTargets.Field)]
public sealed class ReadOnlyForScriptsAttribute : Attribute;
