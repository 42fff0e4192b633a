/*
 * Joins the values of several model properties into one text. Bind looks up a property for each
 * path and subscribes to those found; a change in one of them then rebuilds the whole text,
 * localizing the format before the values are filled in and applying the modifier last. Derived
 * classes show the result in ApplyNewValue. Unbind must run before another Bind, or properties
 * would be listed and subscribed twice.
 */
using System.Globalization;

namespace UIBinding;

/// <summary>Base of bindings that show several values in one text.</summary>
public abstract class MultiTextBinding : BaseBinding
{
    public Func<string, string>? CustomModifier;

    /// <summary>The text, with {0}, {1} … for the values that were found, in order.</summary>
    [Stored] public string Format = "";

    [Stored] public Modifier Modifier;
    [Stored] public List<string> Paths = [];

    readonly List<Property> properties = [];
    string? localizedFormat;

    public override void Bind()
    {
        IsPropertyFound = true;
        for (var i = 0; i < Paths.Count; i++)
        {
            var path = Paths[i];
            var property = FillTextProperties(ref path, null);
            Paths[i] = path;
            if (property == null)
            {
                // Missing paths leave no gap: with the second of three missing, {1} shows the
                // third value.
                IsPropertyFound = false;
                continue;
            }

            property.OnChange += OnChange;
            properties.Add(property);
        }
    }

    public override void Unbind()
    {
        foreach (var property in properties) property.OnChange -= OnChange;
        properties.Clear();
    }

    public object?[] GetRawValue() => [.. properties.Select(GetTextValue)];

    public override void OnChange(bool forceChange)
    {
        if (IgnoreChanges && !forceChange) return;
        localizedFormat ??= TextBinding.LocalizeFormat(Format, TextBinding.I18NModifier);
        var text = TextBinding.ModifierText(Modifier, string.Format(CultureInfo.InvariantCulture, localizedFormat, GetRawValue()), CustomModifier);
        if (NeedDispatchToMainThread) DispatchToMainThread(text);
        else ApplyNewValue(text);
    }

    protected abstract void ApplyNewValue(string nv);

    void DispatchToMainThread(string nv) => MainThreadDispatcher.DispatchToMainThread(() =>
    {
        // The object may be destroyed before the queued call runs.
        if (this.Exists()) ApplyNewValue(nv);
    });
}
