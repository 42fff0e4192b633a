using Zarn;

namespace UIBinding;

/// <summary>Shows a plane's picture at its original size. It is always loaded synchronously.</summary>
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
