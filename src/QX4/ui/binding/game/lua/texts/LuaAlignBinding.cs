namespace UIBinding;

/// <summary>Sets the <see cref="Alignment"/> of a label, or else of a layout group.</summary>
public class LuaAlignBinding : LuaBindingBase, IShows<int>
{
    protected override Type TwinType => typeof(IndexRelay);

    public void Show(int value)
    {
        if (GetComponent<Text>().OrNull() is { } label) label.Alignment = (Alignment)value;
        else GetComponent<LayoutGroup>().OrNull()?.ChildAlignment = (Alignment)value;
    }
}
