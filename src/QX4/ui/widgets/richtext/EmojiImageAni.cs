/// <summary>An emoji that moves.</summary>
public class EmojiImageAni : CustomImage;
