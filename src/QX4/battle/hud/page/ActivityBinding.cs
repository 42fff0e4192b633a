using UIBinding;

namespace Zarn;

/// <summary>Tells a <see cref="FlightActivity"/> on a label. The words are looked up once.</summary>
public class ActivityBinding : NumericBinding
{
    [Stored] public Text Label;
    [Stored] public Color PlainColor = Color.White;

    /// <summary>For what goes beyond plain flight.</summary>
    [Stored] public Color MainColor = Color.White;

    readonly string[] keys = Enum.GetNames<FlightActivity>();
    string[] words = [];

    protected override void ApplyNewValue(double value)
    {
        if (words.Length == 0) words = [.. keys.Select(key => TextBinding.ModifierText(Modifier.ToUppercase, LanguageManager.GetValue(key), null))];
        (Label.text, Label.Color) = (words[(int)value], (FlightActivity)value >= FlightActivity.Accelerating ? MainColor : PlainColor);
    }
}
