namespace UIBinding;

/// <summary>Base of declarations for bindings to a condition, with the settings of <see cref="BooleanBinding"/>.</summary>
public abstract partial class LuaBoolBinding : LuaBindingBase
{
    [Stored] public CHECK_TYPE CheckType;
    [Stored] public bool DefaultValue;
    [Stored] public bool Invert;
    [Stored] public double Reference;
    [Stored] public double ReferenceMin;
    [Stored] public double ReferenceMax;
    [Stored] public string? StringReference;
}
