namespace UIBinding;

/// <summary>Declares a <see cref="GridItemBinding"/>. <see cref="BindScript"/> only tells authors which script fills the list.</summary>
public class LuaGridLayoutContainerBinding : LuaBindingBase
{
    [Stored] public string BindScript = "";

    protected override Type TwinType => typeof(GridItemBinding);
}
