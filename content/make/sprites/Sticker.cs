namespace SpriteMaker;

/// <summary>A picture in flat colours on a clear ground: shapes from back to front, within 50 units of the origin.</summary>
sealed class Sticker(params (Shape Shape, string Color)[] layers)
{
    public Sticker With(params (Shape Shape, string Color)[] more) => new([.. layers, .. more]);

    public Sticker Over(Sticker back) => back.With(layers);

    public Sticker Changed(Func<Shape, Shape> change) => new([.. layers.Select(layer => (change(layer.Shape), layer.Color))]);

    public Texture2D Draw(int pixels)
    {
        var texture = new Texture2D(pixels, pixels);
        DrawInto(texture, 0, 0, pixels);
        return texture;
    }

    public void DrawInto(Texture2D texture, int left, int bottom, int pixels)
    {
        var colors = Array.ConvertAll(layers, layer => Color.Parse(layer.Color));
        for (var y = 0; y < pixels; y++)
            for (var x = 0; x < pixels; x++)
            {
                var point = (new Vector2(x + 0.5f, y + 0.5f) / pixels - new Vector2(0.5f)) * 100;
                var sum = Vector4.Zero; // premultiplied
                for (var i = 0; i < layers.Length; i++)
                    sum = Vector4.Lerp(sum, colors[i].WithAlpha(1), colors[i].A * Math.Clamp(0.5f - layers[i].Shape(point) * pixels / 100, 0, 1));

                texture[left + x, bottom + y] = sum.W > 0 ? ((Color)(sum / sum.W)).WithAlpha(sum.W) : Color.Clear;
            }
    }
}
