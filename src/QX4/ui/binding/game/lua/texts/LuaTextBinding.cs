/*
 * Stores a format that defaults to the plain value, with VistaTextBinding as the twin type.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="VistaTextBinding"/>.</summary>
public class LuaTextBinding : LuaBindingBase
{
    [Stored] public string Format = "{0}";

    protected override Type TwinType => typeof(VistaTextBinding);
}
