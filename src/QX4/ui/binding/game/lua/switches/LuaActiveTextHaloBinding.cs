namespace UIBinding;

/// <summary>Switches the halo of its label on or off.</summary>
public class LuaActiveTextHaloBinding : LuaBoolBinding, IShows<bool>
{
    protected override Type TwinType => typeof(BoolRelay);

    public void Show(bool value) => GetComponent<UIEffect.TextHalo>().OrNull()?.Enabled = value;
}
