namespace UIBinding;

/// <summary>Lets the <see cref="EmojiImageAni"/> on its object play while its value is true.</summary>
public class LuaEmojiImageAniBinding : LuaBindingBase, IShows<bool>
{
    protected override Type TwinType => typeof(BoolRelay);

    public void Show(bool value) => GetComponent<EmojiImageAni>().OrNull()?.Enabled = value;
}
