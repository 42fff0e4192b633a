namespace UIBinding;

/// <summary>Sets the colour of a label's halo from a list by index. Larger numbers use the last colour.</summary>
public class LuaIndexTextHaloColorBinding : LuaBindingBase, IShows<int>
{
    [Stored] public Color[]? colors;

    protected override Type TwinType => typeof(IndexRelay);

    public void Show(int value)
    {
        if (colors is not { Length: > 0 }) return;
        var color = colors[Math.Min(value, colors.Length - 1)];
        GetComponent<UIEffect.TextHalo>().OrNull()?.SetHaloColor(color.R, color.G, color.B, color.A);
    }
}
