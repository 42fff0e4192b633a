namespace Zarn;

/// <summary>A switch in a menu of development tools. The running game ignores it.</summary>
[AttributeUsage(AttributeTargets.Field, Inherited = false)]
[PublicApi]
public sealed class MenuCheckedItemAttribute(string menuItemName) : Attribute
{
    public string MenuItemName { get; set; } = menuItemName;

    public bool DefaultVal { get; set; }

    public int Priority { get; set; }

    public string? PersistKey { get; set; }
}
