using UIBinding;

namespace Zarn;

/// <summary>Shows a whole number on the label beside it, without making a text for each change.</summary>
public class FigureBinding : NumericBinding
{
    /// <summary>Degrees of the compass, which always have three digits.</summary>
    [Stored] public bool IsCourse;

    Text Label => field.Exists() ? field : field = GetComponent<Text>()!;

    protected override void ApplyNewValue(double value) => Label.text = IsCourse ? Figures.OfCourse((int)value) : Figures.Of((int)value);
}
