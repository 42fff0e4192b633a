namespace UIBinding;

/// <summary>Lets the <see cref="EmojiImageAni"/> on its object play the emoji with the bound id. An unknown id shows nothing.</summary>
public class LuaEmojiImageAniBinding : LuaBindingBase, IShows<int>
{
    protected override Type TwinType => typeof(IndexRelay);

    public void Show(int value)
    {
        if (GetComponent<EmojiImageAni>().OrNull() is { } emoji) emoji.IsCulled = !emoji.SetAniEmojiId(value);
    }
}
