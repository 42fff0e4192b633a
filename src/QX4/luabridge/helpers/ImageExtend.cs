/// <inheritdoc cref="GraphicExtend"/>
public static class ImageExtend
{
    /// <summary>
    /// The call names GraphicExtend because image.SetColor would bind to this more specific
    /// overload and recurse without end.
    /// </summary>
    public static void SetColor(this Image image, float r, float g, float b, float a) => GraphicExtend.SetColor(image, r, g, b, a);

    public static void GetColor(this Image image, out float r, out float g, out float b, out float a) => GraphicExtend.GetColor(image, out r, out g, out b, out a);
}
