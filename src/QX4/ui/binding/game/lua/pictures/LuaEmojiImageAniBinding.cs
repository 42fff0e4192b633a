namespace UIBinding;

/// <summary>Makes the <see cref="EmojiImageAni"/> on its object play the emoji with the bound id. Unknown ids show nothing.</summary>
public class LuaEmojiImageAniBinding : LuaBindingBase, IShows<int>
{
    protected override Type TwinType => typeof(IndexRelay);

    public void Show(int value)
    {
        if (GetComponent<EmojiImageAni>().OrNull() is { } emoji) emoji.IsCulled = !emoji.SetAniEmojiId(value);
    }
}
