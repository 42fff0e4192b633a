namespace UIBinding;

/// <summary>Shows or hides the halo of a label.</summary>
public class LuaActiveTextHaloBinding : LuaBoolBinding, IShows<bool>
{
    protected override Type TwinType => typeof(BoolRelay);

    public void Show(bool value) => GetComponent<UIEffect.TextHalo>().OrNull()?.Enabled = value;
}
