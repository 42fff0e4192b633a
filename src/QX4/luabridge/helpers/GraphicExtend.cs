/// <summary>Colours of graphics as numbers from 0 to 1, for scripts.</summary>
public static class GraphicExtend
{
    public static void SetColor(this Graphic graphic, float r, float g, float b, float a) => graphic.Color = new Color(r, g, b, a);

    public static void GetColor(this Graphic graphic, out float r, out float g, out float b, out float a) => (r, g, b, a) = graphic.Color;
}
