/// <inheritdoc cref="GraphicExtend"/>
public static class TextExtend
{
    public static void SetColor(this Text text, float r, float g, float b, float a) => GraphicExtend.SetColor(text, r, g, b, a);

    public static void GetColor(this Text text, out float r, out float g, out float b, out float a) => GraphicExtend.GetColor(text, out r, out g, out b, out a);

    /// <summary>The layout settings for a rectangle of x by y units.</summary>
    public static TextSettings MGetGenerationSettings(this Text text, float x, float y) => text.GetGenerationSettings(new Vector2(x, y));
}
