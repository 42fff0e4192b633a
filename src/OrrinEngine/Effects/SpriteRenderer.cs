/*
 * Turns a sprite into one flat quad: the object's matrix carries half the sprite's width and
 * height into world space, and the batch uses those vectors as they are, so the picture keeps the
 * object's tilt and scale.
 */
namespace OrrinEngine;

/// <summary>Draws a sprite in its object's xy plane, visible from both sides.</summary>
public sealed class SpriteRenderer : SoftRenderer
{
    /// <summary>
    /// Has to equal the sampler name in the sprite shaders.
    /// </summary>
    static readonly PropertyId texture = "_MainTex";

    Sprite? sprite;

    public SpriteRenderer() => SharedMaterial = SoftSprites.Plain;

    [Stored]
    public Sprite? Sprite
    {
        get => sprite;
        set
        {
            sprite = value;
            Values.SetTexture(texture, value.OrNull()?.Texture);
        }
    }

    [Stored] public Color Color { get; set; } = Color.White;

    [Stored] public bool FlipX { get; set; }

    [Stored] public bool FlipY { get; set; }

    protected internal override Bounds LocalBounds => sprite.Exists() ? Bounds.At(Vector3.Zero, new Vector3(Size, 0)) : Bounds.Empty;

    Vector2 Size => sprite.Exists() ? sprite.Size / sprite.PixelsPerUnit : Vector2.Zero;

    protected override void AddTo(SpriteBatch batch)
    {
        var uv = sprite!.OuterUv;
        var area = new Rect(uv.X, uv.Y, uv.Z - uv.X, uv.W - uv.Y);
        var pose = Transform.LocalToWorld;
        // Halved because the batch measures from centre to edge; a negative half, such as -2 for a
        // flipped width of 4, mirrors the picture.
        var right = Vector3.TransformNormal(new Vector3((FlipX ? -Size.X : Size.X) / 2, 0, 0), pose);
        var up = Vector3.TransformNormal(new Vector3(0, (FlipY ? -Size.Y : Size.Y) / 2, 0), pose);
        batch.Add(pose.Translation, right, up, new SpriteLook(area, Color));
    }
}
