namespace UIBinding;

/// <summary>Asks a method whether to go on.</summary>
public class FuncBinding : CommandBinding
{
    protected Func<bool>? Func;

    public override void Bind() => IsPropertyFound = (Func = GetModelView(ref Path).OrNull()?.FindFunc(Path)) != null;

    public override void Unbind() => Func = null;
}
