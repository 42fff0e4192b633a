namespace UIBinding;

/// <summary>Switches the halo of its image on or off.</summary>
public class LuaActiveImageHaloBinding : LuaBoolBinding, IShows<bool>
{
    protected override Type TwinType => typeof(BoolRelay);

    public void Show(bool value) => GetComponent<UIEffect.ImageHalo>().OrNull()?.Enabled = value;
}
