/*
 * Shows one emoji through either of two graphics, a still image or an animation, so the same item
 * can switch between kinds by calling ShowStatic or ShowAnimated again.
 */
using EmojiUI;

/// <summary>An emoji in a <see cref="LinkImageText"/>.</summary>
public class TextEmojiItem : SceneBehaviour
{
    [Stored] public CustomRawImage emoji;
    [Stored] public EmojiImageAni aniEmoji;

    /// <summary>
    /// Gives the two objects opposite flags, so the still image and the animation are never both
    /// switched on here.
    /// </summary>
    public void SetAnimEmojiActive(bool active)
    {
        aniEmoji.WorldObject.SetActive(active);
        emoji.WorldObject.SetActive(!active);
    }

    public void SetSize(Vector2 size) => RectTransform.Of(this).SizeDelta = size;

    public void SetAnchorPos(Vector2 position) => RectTransform.Of(this).AnchoredPosition = position;

    public void ShowStatic(int cell, float size)
    {
        // Runs before the next call deactivates the animation's object.
        aniEmoji.KillAni();
        SetAnimEmojiActive(false);
        (emoji.Texture, emoji.UvRect) = (EmojiSetting.EmojiTexture, EmojiSetting.GetCell(cell));
        SetSize(new Vector2(size));
    }

    public void ShowAnimated(int emojiId, float size)
    {
        SetAnimEmojiActive(true);
        aniEmoji.SetAniEmojiId(emojiId);
        SetSize(new Vector2(size));
    }
}
