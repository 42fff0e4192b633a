namespace OrrinEngine;

/// <summary>Marks a public type or member that nothing in this repository uses, apart from tests. It is there for the scripts, templates and plugins of others.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct | AttributeTargets.Enum | AttributeTargets.Method | AttributeTargets.Property)]
public sealed class PublicApiAttribute : Attribute;
