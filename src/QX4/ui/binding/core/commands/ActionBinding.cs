namespace UIBinding;

/// <summary>Calls a method without arguments.</summary>
public class ActionBinding : CommandBinding
{
    protected Action? Action;

    public override void Bind() => IsPropertyFound = (Action = GetModelView(ref Path).OrNull()?.FindAction(Path)) != null;

    public override void Unbind() => Action = null;
}
