using EmojiUI;
using UIBinding;

namespace UIBindingExtend;

/// <summary>The emoji picker: the raw image of each item shows the cell of the atlas that belongs to the item's position.</summary>
public class VistaEmojiItemCollectionBinding : VistaItemCollectionBinding
{
    protected override void OnItemInsert(int position, ItemContext item)
    {
        base.OnItemInsert(position, item);
        if (Template.Exists() && Transform.Child(position).GetComponent<RawImage>().OrNull() is { } image) image.UvRect = EmojiSetting.GetCell(position);
    }
}
