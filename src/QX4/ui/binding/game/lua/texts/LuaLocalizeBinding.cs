/*
 * Stores a format, a case modifier and a target label for a VistaLocalizeBinding twin.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="VistaLocalizeBinding"/>.</summary>
public class LuaLocalizeBinding : LuaBindingBase
{
    public enum Modifier { None, ToUppercase, ToLowercase, UppercaseTitle, Custom = 255 }

    [Stored] public Modifier modifier;
    [Stored] public string Format = "";
    /// <summary>
    /// The attribute carries the name Label, which differs from the field's, so keep it when
    /// renaming the field.
    /// </summary>
    [Stored("Label")] public Text? Lable;

    protected override Type TwinType => typeof(VistaLocalizeBinding);
}
