namespace UIBinding;

/// <summary>Finds members by the names that bindings use.</summary>
public interface IContext
{
    /// <param name="privatePropertyName">The name of the field that holds the property. If it is empty, it is derived from the property's name.</param>
    Property? FindProperty(string propertyName, string? privatePropertyName);
}
