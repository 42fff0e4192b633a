/*
 * Stores a list of colours, null until set, with VistaIndexActiveColorBinding as the twin type.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="VistaIndexActiveColorBinding"/>.</summary>
public class LuaIndexActiveColorBinding : LuaBindingBase
{
    [Stored] public Color[]? Colors;

    protected override Type TwinType => typeof(VistaIndexActiveColorBinding);
}
