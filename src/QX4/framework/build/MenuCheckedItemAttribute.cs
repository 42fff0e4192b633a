namespace Zarn;

/// <summary>A switch that development tools offer in a menu. The game does not read it.</summary>
[AttributeUsage(AttributeTargets.Field, Inherited = false)]
public sealed class MenuCheckedItemAttribute(string menuItemName) : Attribute
{
    public string MenuItemName { get; set; } = menuItemName;

    public bool DefaultVal { get; set; }

    public int Priority { get; set; }

    public string? PersistKey { get; set; }
}
