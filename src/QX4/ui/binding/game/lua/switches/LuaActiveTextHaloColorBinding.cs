/*
 * Receives booleans from a BoolRelay twin and recolours the TextHalo on the same object.
 */
namespace UIBinding;

/// <summary>Switches the halo of a label between two colours.</summary>
public class LuaActiveTextHaloColorBinding : LuaBoolBinding, IShows<bool>
{
    [Stored] public Color ActiveColor = Color.White;
    [Stored] public Color DeActiveColor = Color.White;

    protected override Type TwinType => typeof(BoolRelay);

    public void Show(bool value)
    {
        var color = value ? ActiveColor : DeActiveColor;
        // Alpha is passed too, so each state can also set the halo's opacity. Without a TextHalo
        // the call is skipped.
        GetComponent<UIEffect.TextHalo>().OrNull()?.SetHaloColor(color.R, color.G, color.B, color.A);
    }
}
