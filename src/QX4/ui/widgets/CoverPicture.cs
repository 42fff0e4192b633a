/// <summary>Crops the <see cref="RawImage"/> on its object around the centre, so that the picture fills any rectangle without distortion.</summary>
public class CoverPicture : SceneBehaviour
{
    RawImage image;
    float fittedRatio;

    protected override void OnCreated() => image = GetComponent<RawImage>()!;

    protected override void OnLateUpdate()
    {
        var area = ((RectTransform)Transform).Rect;
        if (image.Texture.OrNull() is not { } texture || area.Width <= 0 || area.Height <= 0) return;
        var ratio = area.Width / area.Height * texture.Height / texture.Width;
        if (ratio == fittedRatio) return;
        fittedRatio = ratio;
        var (width, height) = (MathF.Min(1, ratio), MathF.Min(1, 1 / ratio));
        image.UvRect = new Rect((1 - width) / 2, (1 - height) / 2, width, height);
    }
}
