namespace UIBinding;

/// <summary>Declares a <see cref="VistaDropdownBinding"/>.</summary>
public class LuaDropdownBinding : LuaBindingBase
{
    protected override Type TwinType => typeof(VistaDropdownBinding);
}
