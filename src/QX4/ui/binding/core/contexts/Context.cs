namespace UIBinding;

/// <summary>A model that bindings show: values are fields "_privateNameProperty" or properties "NameProperty".</summary>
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
