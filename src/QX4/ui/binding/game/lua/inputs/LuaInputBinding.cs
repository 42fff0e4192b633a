/*
 * Passes its format to the twin by name through the base class.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="VistaInputBinding"/>.</summary>
public class LuaInputBinding : LuaBindingBase
{
    [Stored] public string Format = "{0}";

    protected override Type TwinType => typeof(VistaInputBinding);
}
