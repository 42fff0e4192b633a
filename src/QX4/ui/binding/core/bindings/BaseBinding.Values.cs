/*
 * Lets bindings treat properties of different number types, and texts, alike. The two
 * Fill...Properties methods find a property and reject unsuitable types through Fill; the Get and
 * Set methods then switch on the property's type to convert its value. A ScriptProperty passes
 * each check, since it does its own conversion. Numbers travel as double and texts are parsed with
 * the invariant culture, so results don't depend on the device's language.
 */
using System.Globalization;

namespace UIBinding;

public abstract partial class BaseBinding
{
    /// <summary>Finds a property that holds a text or a number.</summary>
    protected Property? FillTextProperties(ref string path, string? processedPath) =>
        Fill(ref path, processedPath, allowText: true, "path: {0}, processedPath : {1} Property Found But Not UIBinding Property {2}");

    /// <summary>Finds a property that holds a number.</summary>
    protected Property? FillNumericProperties(ref string path, string? processedPath) =>
        Fill(ref path, processedPath, allowText: false, "path : {0} , processedPath : {1} Property Found But Not UIBinding Property {2}");

    /// <summary>The text or number in a property; null for other types.</summary>
    protected static object? GetTextValue(Property? property) => property switch
    {
        Property<string> text => text.GetValue(),
        Property<int> number => number.GetValue(),
        Property<float> number => number.GetValue(),
        Property<double> number => number.GetValue(),
        Property<long> number => number.GetValue(),
        Property<short> number => number.GetValue(),
        Property<byte> number => number.GetValue(),
        ScriptProperty any => any.GetValue(),
        _ => null,
    };

    /// <summary>Stores a text in a property, converted if that holds a number. An invalid number changes nothing.</summary>
    protected static void SetTextValue(Property? property, string val)
    {
        // Integer types accept only a sign, digits and surrounding spaces, so "1.5" leaves an int
        // unchanged. Float and double also accept exponents and group separators: "1,000" gives
        // 1000, and "3,5" gives 35, because the comma is never a decimal point here.
        if (property is Property<string> text) text.SetValue(val);
        else if (property is Property<int> i) Parse(i, val, NumberStyles.Integer);
        else if (property is Property<float> f) Parse(f, val, NumberStyles.Float | NumberStyles.AllowThousands);
        else if (property is Property<double> d) Parse(d, val, NumberStyles.Float | NumberStyles.AllowThousands);
        else if (property is Property<long> l) Parse(l, val, NumberStyles.Integer);
        else if (property is Property<short> s) Parse(s, val, NumberStyles.Integer);
        else if (property is Property<byte> b) Parse(b, val, NumberStyles.Integer);
        else if (property is ScriptProperty any) any.SetText(val);
    }

    /// <summary>The number in a property; 0 for other types.</summary>
    protected static double GetNumericValue(Property? property) => property switch
    {
        Property<int> number => number.GetValue(),
        Property<float> number => number.GetValue(),
        Property<double> number => number.GetValue(),
        Property<long> number => number.GetValue(),
        Property<short> number => number.GetValue(),
        Property<byte> number => number.GetValue(),
        ScriptProperty any => any.Number,
        _ => 0,
    };

    /// <summary>Stores a number in a property. Integer properties lose the fraction.</summary>
    protected static void SetNumericValue(Property? property, double val)
    {
        // The casts cut toward zero: 2.9 gives 2 and -2.9 gives -2. Short and byte go through int
        // and then keep only the low bits, so 70000 becomes 4464 in a short, and 300 becomes 44 in
        // a byte.
        if (property is Property<int> i) i.SetValue((int)val);
        else if (property is Property<float> f) f.SetValue((float)val);
        else if (property is Property<double> d) d.SetValue(val);
        else if (property is Property<long> l) l.SetValue((long)val);
        else if (property is Property<short> s) s.SetValue(unchecked((short)(int)val));
        else if (property is Property<byte> b) b.SetValue(unchecked((byte)(int)val));
        else if (property is ScriptProperty any) any.SetValue(val);
    }

    /// <summary>
    /// T is inferred from the property, so the text is checked against that type's range.
    /// </summary>
    static void Parse<T>(Property<T> property, string text, NumberStyles style) where T : INumber<T>
    {
        // TryParse also fails on overflow, such as "300" for a byte; the property then keeps its
        // value and SetValue isn't called.
        if (T.TryParse(text, style, CultureInfo.InvariantCulture, out var number)) property.SetValue(number);
    }

    /// <summary>
    /// The complaint is a format string: {0} is the path, {1} the processed path and {2} the type
    /// that was found.
    /// </summary>
    Property? Fill(ref string path, string? processedPath, bool allowText, string complaint)
    {
        // GetModelView runs before the arguments are read, so FindProperty gets the path without
        // the leading '/' that it may have removed.
        var found = GetModelView(ref path).OrNull()?.FindProperty(path, processedPath);
        // A missing property returns null without a message here; only one of an unsuitable type
        // is logged below.
        if (found is null or ScriptProperty or Property<int> or Property<float> or Property<double> or Property<long> or Property<short> or Property<byte>) return found;
        if (allowText && found is Property<string>) return found;
        Log.Error(string.Format(complaint, path, processedPath, found.GetType().Name), WorldObject);
        return null;
    }
}
