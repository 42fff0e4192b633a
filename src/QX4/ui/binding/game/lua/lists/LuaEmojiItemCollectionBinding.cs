/*
 * Inherits the list settings of LuaItemCollectionBinding and changes only which twin receives
 * them.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="UIBindingExtend.VistaEmojiItemCollectionBinding"/>.</summary>
public class LuaEmojiItemCollectionBinding : LuaItemCollectionBinding
{
    protected override Type TwinType => typeof(UIBindingExtend.VistaEmojiItemCollectionBinding);
}
