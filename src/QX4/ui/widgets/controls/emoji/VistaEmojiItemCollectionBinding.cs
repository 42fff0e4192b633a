using EmojiUI;
using UIBinding;

namespace UIBindingExtend;

/// <summary>The emoji picker: shows one cell of the emoji atlas for each item, by its index.</summary>
public class VistaEmojiItemCollectionBinding : VistaItemCollectionBinding
{
    protected override void OnItemInsert(int position, ItemContext item)
    {
        base.OnItemInsert(position, item);
        if (Template.Exists() && Transform.Child(position).GetComponent<RawImage>().OrNull() is { } image) image.UvRect = EmojiSetting.GetCell(position);
    }
}
