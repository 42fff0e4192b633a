using UIEffect;

/// <summary>The colour of a glow as numbers from 0 to 1, for scripts.</summary>
public static class ImageHaloExtend
{
    /// <remarks>Shows when the halo is drawn anew.</remarks>
    public static void SetColor(this ImageHalo halo, float r, float g, float b, float a) => halo.haloColor = new Color(r, g, b, a);

    public static void GetColor(this ImageHalo halo, out float r, out float g, out float b, out float a) => (r, g, b, a) = halo.haloColor;
}
