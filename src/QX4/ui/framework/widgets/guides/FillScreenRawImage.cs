namespace Zarn;

/// <summary>A raw image that covers the root canvas and keeps its aspect ratio.</summary>
public class FillScreenRawImage : RawImage
{
    public void SetFillScreenSize()
    {
        if (!Texture.Exists()) return;
        var size = Loader.TextureSizeLoader(Texture.Name) is { X: > 0, Y: > 0 } recorded ? recorded : Texture.Size;
        var scale = ScreenHelper.Inst.UISize / size;
        RectTransform.SizeDelta = size * Math.Max(scale.X, scale.Y);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        SetFillScreenSize();
    }
}
