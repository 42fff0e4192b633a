/*
 * The base class copies the format to the twin's stored member of that name.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="UIBindingExtend.VistaEmojiInputBinding"/>.</summary>
public class LuaEmojiInputBinding : LuaBindingBase
{
    [Stored] public string Format = "{0}";

    protected override Type TwinType => typeof(UIBindingExtend.VistaEmojiInputBinding);
}
