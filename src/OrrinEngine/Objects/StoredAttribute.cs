namespace OrrinEngine;

/// <summary>
/// Marks a field or property that templates and scene files can set and that copies take over. All other members start with the constructor's value.
/// </summary>
/// <param name="shortName">A second name for files, where the member's own is long.</param>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class StoredAttribute(string? shortName = null) : Attribute
{
    public string? ShortName { get; } = shortName;
}
