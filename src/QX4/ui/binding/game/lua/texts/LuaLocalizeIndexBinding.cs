/*
 * Stores a list of formats, null until set, with VistaLocalizeIndexBinding as the twin type.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="VistaLocalizeIndexBinding"/>.</summary>
public class LuaLocalizeIndexBinding : LuaBindingBase
{
    [Stored] public string[]? Formats;

    protected override Type TwinType => typeof(VistaLocalizeIndexBinding);
}
