namespace UIBinding;

/// <summary>Base of components, such as pages, that are the model of their bindings. See <see cref="Context"/>.</summary>
public class SceneBehaviourContext : SceneBehaviour, IContext
{
    public virtual Property? FindProperty(string propertyName, string? privatePropertyName) =>
        BindingCore.FindPropertyMember(GetType(), propertyName, privatePropertyName) is { } member ? BindingCore.Read(member, this) as Property : null;
}
