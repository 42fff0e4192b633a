/*
 * Stores several model paths and the single format and case modifier that go with them, with
 * VistaMultiTextBinding as the twin type.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="VistaMultiTextBinding"/>.</summary>
public class LuaMultiTextBinding : LuaBindingBase
{
    public enum MODIFIER { None, ToUppercase, ToLowercase, Custom = 255 }

    [Stored] public string Format = "";
    [Stored] public MODIFIER Modifier;
    [Stored] public List<string>? Paths;

    protected override Type TwinType => typeof(VistaMultiTextBinding);
}
