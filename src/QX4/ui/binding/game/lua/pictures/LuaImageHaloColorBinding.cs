/*
 * Receives colours from a ColorRelay twin and writes them to the ImageHalo on the same object.
 */
namespace UIBinding;

/// <summary>Sets the colour of an image's halo.</summary>
public class LuaImageHaloColorBinding : LuaBindingBase, IShows<Color>
{
    protected override Type TwinType => typeof(ColorRelay);

    public void Show(Color value)
    {
        // The call sets colour and size together, so the current expandSize is passed back in to
        // keep it.
        if (GetComponent<UIEffect.ImageHalo>().OrNull() is { } halo) halo.SetColorAndSize(value.R, value.G, value.B, value.A, halo.expandSize.X, halo.expandSize.Y);
    }
}
