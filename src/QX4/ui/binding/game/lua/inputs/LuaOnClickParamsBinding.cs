/*
 * Most settings are copied by name, but the parameters are a class of their own here, so Configure
 * rebuilds them as the type that the twin uses.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="VistaOnClickParamsBinding"/>.</summary>
public class LuaOnClickParamsBinding : LuaBindingBase
{
    /// <summary>
    /// In strings, quotes, backslashes and control characters become three-digit decimal escapes: a
    /// quote turns into \034. The fixed width keeps a following digit out of the escape.
    /// </summary>
    public class Parameter
    {
        [Stored] public SupportType Type;

        /// <summary>The value as text. Vectors are written as "(1,2,3)".</summary>
        [Stored] public string? Value;

        /// <summary>The parameter as a Lua expression.</summary>
        public override string ToString() => Type switch
        {
            SupportType.Int or SupportType.Float => $"{Value}",
            SupportType.String => $"\"{string.Concat($"{Value}".Select(letter => letter is '"' or '\\' or < ' ' ? $"\\{(int)letter:000}" : $"{letter}"))}\"",
            SupportType.Vector2 or SupportType.Vector3 or SupportType.Vector4 => $"{Type}{Value}",
            _ => "",
        };
    }

    [Stored] public bool Block;
    [Stored] public double ClickInterval = 0.5;
    [Stored] public Parameter[]? Params;

    protected override Type TwinType => typeof(VistaOnClickParamsBinding);

    /// <summary>
    /// Null parameters become an empty array, which replaces what the twin had.
    /// </summary>
    protected override void Configure(SceneBehaviour twin) =>
        ((ParamsActionBinding)twin).Params = Array.ConvertAll(Params ?? [], parameter => new UIBinding.Parameter { Type = parameter.Type, Value = parameter.Value });
}
