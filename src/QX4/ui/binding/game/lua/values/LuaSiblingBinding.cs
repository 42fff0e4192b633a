namespace UIBinding;

/// <summary>Declares a <see cref="SiblingBinding"/>.</summary>
public class LuaSiblingBinding : LuaBindingBase
{
    protected override Type TwinType => typeof(SiblingBinding);
}
