namespace Zarn.Inspector;

/// <summary>Shows a member that is not stored.</summary>
[AttributeUsage(AttributeTargets.All)]
public sealed class ShowInInspectorAttribute(string? showName = null, AttributeColor color = AttributeColor.None, bool writeable = false) : Attribute
{
    public readonly string? ShowName = showName;
    public readonly bool Writeable = writeable;
    public readonly Color Color = Utils.GetColor(color);
}
