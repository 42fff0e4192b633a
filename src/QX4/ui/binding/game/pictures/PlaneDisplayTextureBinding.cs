using Zarn;

namespace UIBinding;

/// <summary>Shows the picture of a plane at its recorded size. It always loads at once.</summary>
public class PlaneDisplayTextureBinding : VistaRawImageBinding
{
    protected override void ApplyNewValue(string? nv)
    {
        if (!RawImage.Exists() || string.IsNullOrEmpty(nv) || Loader.PlaneDisplayTextureLoader(nv).OrNull() is not { } texture) return;
        RawImage.Texture = texture;
        var size = TextureSizeLoader?.Invoke(nv) ?? default;
        if (size == Vector2.Zero) SetNativeSize(RawImage, Scale);
        else RawImage.RectTransform.SizeDelta = size * Scale;
    }
}
