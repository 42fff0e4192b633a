namespace UIBinding;

/// <summary>Finds members by the names that bindings use.</summary>
public interface IContext
{
    /// <param name="privatePropertyName">Name of the field that holds the property; made from the property's name when empty.</param>
    Property? FindProperty(string propertyName, string? privatePropertyName);
}
