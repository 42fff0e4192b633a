using System.Globalization;

namespace UIBinding;

/// <summary>A value of a Lua model. It has no fixed type: each binding converts it as needed.</summary>
public sealed class ScriptProperty : Property<object?>
{
    readonly ScriptModel model;
    readonly string name;
    List<Property>? views;

    internal ScriptProperty(ScriptModel model, string name) => (this.model, this.name) = (model, name);

    /// <summary>The value as a number; 0 if it is none.</summary>
    internal double Number => Value switch { long whole => whole, double number => number, _ => 0 };

    /// <summary>Stores the player's input and notifies the script.</summary>
    public override void SetValue(object? value, bool forceChange = false)
    {
        value = AsLuaHoldsIt(value);
        if (!IsValueDifferent(value)) return;
        base.SetValue(value, forceChange);
        model.ReportEdit(name, value);
    }

    public override Property<T> As<T>()
    {
        foreach (var known in views ??= [])
            if (known is Property<T> fitting)
                return fitting;

        var view = new View<T>(this);
        views.Add(view);
        return view;
    }

    /// <summary>Stores what the script has set. It is forced, so that a script can correct what the player has just entered.</summary>
    internal void Assign(object? value) => base.SetValue(value, forceChange: true);

    /// <summary>Sets the value from a text. A member that holds a number accepts only numbers.</summary>
    internal void SetText(string text)
    {
        if (Value is not (long or double)) SetValue(text);
        else if (double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && double.IsFinite(number)) SetValue(number);
    }

    static object? AsLuaHoldsIt(object? value) => value switch
    {
        int whole => (long)whole,
        float number => AsLuaHoldsIt((double)number),
        double number when number == (long)number => (long)number,
        _ => value,
    };

    T Read<T>() => Convert(typeof(T)) is T value ? value : default!;

    /// <summary>Converts the value. As in Lua, only nil and false are false. A colour may be a name of the palette.</summary>
    object? Convert(Type type) => Value switch
    {
        _ when type == typeof(bool) => Value is not (null or false),
        not null when type == typeof(bool?) => Value is not false,
        _ when type == typeof(int) => (int)Number,
        _ when type == typeof(float) => (float)Number,
        _ when type == typeof(double) => Number,
        null when type == typeof(Color) => Color.White,
        string colour when type == typeof(Color) => Palette.Get(colour),
        long or double when type == typeof(string) => System.Convert.ToString(Value, CultureInfo.InvariantCulture),
        LuaTable texts when type == typeof(List<OptionData>) => Enumerable.Range(1, texts.Length).Select(i => new OptionData(texts.Get<string>(i) ?? "")).ToList(),
        _ => Value,
    };

    sealed class View<T> : Property<T>
    {
        readonly ScriptProperty source;

        public View(ScriptProperty source) : base(source.Read<T>())
        {
            this.source = source;
            source.OnChange += forceChange => base.SetValue(source.Read<T>(), forceChange);
        }

        public override void SetValue(T value, bool forceChange = false) => source.SetValue(value, forceChange);
    }
}
