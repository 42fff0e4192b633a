/// <summary>Keeps an image at the size of its sprite.</summary>
public class AutoSetNativeSize : SceneBehaviour
{
    [Stored] public Image? Image;
    [Stored] public float Scale = 1;

    protected override void OnCreated()
    {
        if (!Image.Exists()) Image = GetComponent<Image>();
    }

    protected override void OnUpdate()
    {
        if (!Image.Exists() || Image.Sprite.OrNull() is not { } sprite) return;
        // Sprite size times Scale: 100 x 50 at Scale 2 gives 200 x 100.
        var (size, missing) = (sprite.Size * Scale, Vector2.Abs(sprite.Size * Scale - Image.RectTransform.SizeDelta));
        // Writes only when width or height is off by more than 0.01, so a settled image isn't
        // resized every frame.
        if (MathF.Max(missing.X, missing.Y) > 0.01f) Image.RectTransform.SizeDelta = size;
    }
}
