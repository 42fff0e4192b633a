/*
 * Stores one text for each state, both empty by default, with VistaActiveTextBinding as the twin
 * type.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="VistaActiveTextBinding"/>.</summary>
public class LuaActiveTextBinding : LuaBoolBinding
{
    [Stored] public string ActiveText = "";
    [Stored] public string DeactiveText = "";

    protected override Type TwinType => typeof(VistaActiveTextBinding);
}
