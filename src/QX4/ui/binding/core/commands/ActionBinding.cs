/*
 * Bind looks up the method and keeps it as a delegate for derived classes to call; Unbind drops
 * it.
 */
namespace UIBinding;

/// <summary>Calls a command without arguments.</summary>
public class ActionBinding : CommandBinding
{
    protected Action? Action;

    public override void Bind()
    {
        if (GetModelView(ref Path).OrNull() is { } view) IsPropertyFound = (Action = view.FindAction(Path)) != null;
    }

    public override void Unbind() => Action = null;
}
