namespace UIBinding;

/// <summary>Base of bindings to a condition: the value itself, or a comparison with it.</summary>
public abstract partial class BooleanBinding : ValueBinding<bool>
{
    [Stored] public CHECK_TYPE CheckType;

    /// <summary>The result without a value, or if the check doesn't suit it.</summary>
    [Stored] public bool DefaultValue;

    [Stored] public bool Invert;

    /// <summary>The number to compare with, or the number of a bit.</summary>
    [Stored] public double Reference;

    [Stored] public double ReferenceMax;
    [Stored] public double ReferenceMin;
    [Stored] public string? StringReference;

    /// <summary>Finds the property. Without a model view, <see cref="BaseBinding.IsPropertyFound"/> doesn't change.</summary>
    public override void Bind()
    {
        if (GetModelView(ref Path).Exists()) base.Bind();
    }

    /// <summary>Writes the player's input to the model. This works only for bool values without a comparison.</summary>
    public virtual void ApplyInputValue(bool inputValue)
    {
        if (CheckType != CHECK_TYPE.Boolean) return;
        if (BoundProperty is Property<bool> known) known.SetValue(inputValue != Invert);
        else if (BoundProperty is Property<bool?> ofScript) ofScript.SetValue(inputValue != Invert);
    }

    protected override Property? FindProperty()
    {
        var found = GetModelView(ref Path).OrNull()?.FindProperty(Path, ProcessedPath);
        if (found is ScriptProperty any) return AsChecked(any);
        return found is Property<bool> or Property<int> or Property<float> or Property<double> or Property<long> or Property<byte> or Property<string> ? found : null;
    }

    protected override bool Read(Property? property) => (property == null ? DefaultValue : Check(property)) != Invert;

    Property AsChecked(ScriptProperty any) => CheckType switch
    {
        CHECK_TYPE.Boolean => any.As<bool?>(), // null while the script has not set it
        CHECK_TYPE.EqualToString or CHECK_TYPE.IsEmpty => any.As<string>(),
        CHECK_TYPE.IsEven => any.As<int>(),
        _ => any,
    };

    bool Check(Property property) => CheckType switch
    {
        CHECK_TYPE.Boolean => property is Property<bool> known ? known.GetValue() : (property as Property<bool?>)?.GetValue() ?? DefaultValue,
        CHECK_TYPE.EqualToString => property is Property<string> text ? text.GetValue() == StringReference : DefaultValue,
        CHECK_TYPE.IsEmpty => property is Property<string> text ? string.IsNullOrEmpty(text.GetValue()) : DefaultValue,
        CHECK_TYPE.IsEven => property is Property<int> number ? (number.GetValue() & 1) == 0 : DefaultValue,
        CHECK_TYPE.EqualToReference => Math.Abs(GetNumericValue(property) - Reference) < float.Epsilon,
        CHECK_TYPE.GreaterThanReference => GetNumericValue(property) > Reference,
        CHECK_TYPE.LessThanReference => GetNumericValue(property) < Reference,
        CHECK_TYPE.Between => GetNumericValue(property) is var number && number > ReferenceMin && number < ReferenceMax,
        CHECK_TYPE.BitTrue => ((int)GetNumericValue(property) & 1 << (int)Reference) != 0,
        _ => DefaultValue,
    };
}
