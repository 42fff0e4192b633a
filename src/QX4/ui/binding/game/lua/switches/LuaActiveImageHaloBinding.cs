namespace UIBinding;

/// <summary>Shows or hides the halo of an image.</summary>
public class LuaActiveImageHaloBinding : LuaBoolBinding, IShows<bool>
{
    protected override Type TwinType => typeof(BoolRelay);

    public void Show(bool value) => GetComponent<UIEffect.ImageHalo>().OrNull()?.Enabled = value;
}
