namespace UIBinding;

/// <summary>Base of models for bindings. Values are fields named "_privateNameProperty" or properties named "NameProperty".</summary>
public class Context : IContext
{
    public virtual Property? FindProperty(string propertyName, string? privatePropertyName)
    {
        var member = BindingCore.FindPropertyMember(GetType(), propertyName, privatePropertyName);
        if (member == null) return null;
        if (BindingCore.Read(member, this) is Property property) return property;
        Log.Error($"{member.Name}({member.GetType().Name}) Found But is Not UIBinding Property");
        return null;
    }
}
