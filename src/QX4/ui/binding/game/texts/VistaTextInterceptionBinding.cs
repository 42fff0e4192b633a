namespace UIBinding;

/// <summary>Shows a text in one line. If it is wider than the label, it ends in three dots.</summary>
public class VistaTextInterceptionBinding : VistaTextBinding
{
    public const string ELLIPSIS = "...";

    public static bool IsOverSize(float textBoxWidth, float preferredWidth) => preferredWidth > textBoxWidth;

    public static bool NeedsEllipsis(Text label) => IsOverSize(label.RectTransform.Rect.Size.X, label.PreferredWidth);

    public float GetPreferredWidth(string text) => Label!.LayoutGenerator.GetPreferredWidth(text, Label.GetGenerationSettings(Vector2.Zero)) / Label.PixelsPerUnit;

    public string DoInterception(string text)
    {
        if (Fits(text)) return text;
        var length = 0;
        while (Fits(text[..Math.Min(length + 2, text.Length)])) length++;
        return DoEllipsis(text[..length]);
    }

    /// <summary>Removes characters until the dots fit, without splitting surrogate pairs.</summary>
    public string DoEllipsis(string prefix)
    {
        while (prefix != "" && (char.IsHighSurrogate(prefix[^1]) || !Fits(prefix + ELLIPSIS))) prefix = prefix[..^1];
        return prefix + ELLIPSIS;
    }

    protected override void ApplyNewValue(string nv)
    {
        if (Label.Exists()) Label.text = DoInterception(nv);
    }

    bool Fits(string text) => !IsOverSize(Label!.RectTransform.Rect.Size.X, GetPreferredWidth(text));
}
