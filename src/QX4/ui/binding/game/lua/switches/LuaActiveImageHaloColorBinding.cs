namespace UIBinding;

/// <summary>Shows the halo of an image in its original colour, or makes it transparent.</summary>
public class LuaActiveImageHaloColorBinding : LuaBoolBinding, IShows<bool>
{
    Color? original;

    protected override Type TwinType => typeof(BoolRelay);

    public void Show(bool value)
    {
        if (GetComponent<UIEffect.ImageHalo>().OrNull() is not { } halo) return;
        var color = original ??= halo.haloColor;
        halo.SetColorAndSize(color.R, color.G, color.B, value ? color.A : 0, halo.expandSize.X, halo.expandSize.Y);
    }
}
