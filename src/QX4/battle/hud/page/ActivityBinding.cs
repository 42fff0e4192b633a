using UIBinding;

namespace Zarn;

/// <summary>Shows the text of a <see cref="FlightActivity"/> in a label. The texts are cached.</summary>
public class ActivityBinding : NumericBinding
{
    [Stored] public Text Label;
    [Stored] public Color PlainColor = Color.White;

    /// <summary>The colour for special activities.</summary>
    [Stored] public Color MainColor = Color.White;

    readonly string[] keys = Enum.GetNames<FlightActivity>();
    string[] words = [];

    protected override void ApplyNewValue(double value)
    {
        if (words.Length == 0) words = [.. keys.Select(key => TextBinding.ModifierText(Modifier.ToUppercase, LanguageManager.GetValue(key), null))];
        (Label.text, Label.Color) = (words[(int)value], (FlightActivity)value >= FlightActivity.Accelerating ? MainColor : PlainColor);
    }
}
