namespace UIBinding;

/// <summary>Declares a <see cref="GridItemBinding"/>. <see cref="BindScript"/>, the script that fills the list, is only information for authors.</summary>
public class LuaGridLayoutContainerBinding : LuaBindingBase
{
    [Stored] public string BindScript = "";

    protected override Type TwinType => typeof(GridItemBinding);
}
