namespace SpriteMaker;

/// <summary>A picture in flat colours on a clear ground: shapes from back to front. It is 100 units wide, with the origin in its middle.</summary>
sealed class Sticker(params (Shape Shape, string Color)[] layers)
{
    public Sticker With(params (Shape Shape, string Color)[] more) => new([.. layers, .. more]);

    public Sticker Over(Sticker back) => back.With(layers);

    public Sticker Changed(Func<Shape, Shape> change) => new([.. layers.Select(layer => (change(layer.Shape), layer.Color))]);

    public Texture2D Draw(int pixels) => Draw(pixels, pixels);

    public Texture2D Draw(int width, int height)
    {
        var texture = new Texture2D(width, height);
        DrawInto(texture, 0, (height - width) / 2, width);
        return texture;
    }

    /// <summary>Fills a square. What lies above or below the texture is left out.</summary>
    public void DrawInto(Texture2D texture, int left, int bottom, int pixels)
    {
        var colors = Array.ConvertAll(layers, layer => Color.Parse(layer.Color));
        for (var y = Math.Max(0, -bottom); y < Math.Min(pixels, texture.Height - bottom); y++)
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
