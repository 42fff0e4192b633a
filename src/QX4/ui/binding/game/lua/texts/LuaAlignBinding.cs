namespace UIBinding;

/// <summary>Gives its label, or else its layout group, the <see cref="Alignment"/> that the model holds.</summary>
public class LuaAlignBinding : LuaBindingBase, IShows<int>
{
    protected override Type TwinType => typeof(IndexRelay);

    public void Show(int value)
    {
        if (GetComponent<Text>().OrNull() is { } label) label.Alignment = (Alignment)value;
        else GetComponent<LayoutGroup>().OrNull()?.ChildAlignment = (Alignment)value;
    }
}
