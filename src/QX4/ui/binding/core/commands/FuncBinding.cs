namespace UIBinding;

/// <summary>Calls a command that returns whether to proceed.</summary>
public class FuncBinding : CommandBinding
{
    protected Func<bool>? Func;

    public override void Bind()
    {
        if (GetModelView(ref Path).OrNull() is { } view) IsPropertyFound = (Func = view.FindFunc(Path)) != null;
    }

    public override void Unbind() => Func = null;
}
