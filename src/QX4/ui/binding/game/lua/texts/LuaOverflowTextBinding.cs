/*
 * Stores a format that defaults to the plain value, with VistaTextInterceptionBinding as the twin
 * type.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="VistaTextInterceptionBinding"/>.</summary>
public class LuaOverflowTextBinding : LuaBindingBase
{
    [Stored] public string Format = "{0}";

    protected override Type TwinType => typeof(VistaTextInterceptionBinding);
}
