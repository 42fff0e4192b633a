namespace UIBinding;

/// <summary>Asks a method whether to go on.</summary>
public class FuncBinding : CommandBinding
{
    protected Func<bool>? Func;

    public override void Bind()
    {
        if (GetModelView(ref Path).OrNull() is { } view) IsPropertyFound = (Func = view.FindFunc(Path)) != null;
    }

    public override void Unbind() => Func = null;
}
