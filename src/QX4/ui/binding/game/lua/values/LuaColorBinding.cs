namespace UIBinding;

/// <summary>Declares a <see cref="VistaColorBinding"/>.</summary>
public class LuaColorBinding : LuaBindingBase
{
    protected override Type TwinType => typeof(VistaColorBinding);
}
