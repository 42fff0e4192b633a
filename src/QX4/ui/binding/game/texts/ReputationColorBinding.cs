/*
 * Searches Values in array order and gives the label the colour at the same index, or white
 * without one.
 */
namespace UIBinding;

/// <summary>Sets a label's colour by the first threshold that a number reaches.</summary>
public class ReputationColorBinding : NumericBinding
{
    [Stored] public Text? Text;
    [Stored] public Color[] Colors = [Color.White, new Color32(255, 144, 0), new Color32(255, 70, 50)];
    /// <summary>
    /// Keep these descending, as the first match wins: 70 misses 80, reaches 60 and takes
    /// Colors[1].
    /// </summary>
    [Stored] public float[] Values = [80, 60, int.MinValue];

    protected override void FindWidgets() => FindWidget(ref Text);

    protected override void ApplyNewValue(double val)
    {
        var grade = Array.FindIndex(Values, threshold => val >= threshold);
        if (Text.Exists()) Text.Color = grade >= 0 && grade < Colors.Length ? Colors[grade] : Color.White;
    }
}
