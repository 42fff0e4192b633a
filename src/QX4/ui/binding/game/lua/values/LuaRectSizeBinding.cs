namespace UIBinding;

/// <summary>Declares a <see cref="VistaRectSizeBinding"/>.</summary>
public class LuaRectSizeBinding : LuaBindingBase
{
    protected override Type TwinType => typeof(VistaRectSizeBinding);
}
