namespace OrrinEngine;

/// <summary>
/// A field or property that templates and scene files set and that copies take over.
/// Everything else starts with its constructor's value.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class StoredAttribute : Attribute;
