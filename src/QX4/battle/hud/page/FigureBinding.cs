using UIBinding;

namespace Zarn;

/// <summary>Shows an integer in the label on the same object, without allocating a text for each change.</summary>
public class FigureBinding : NumericBinding
{
    /// <summary>Formats the number as a course with three digits.</summary>
    [Stored] public bool IsCourse;

    Text Label => field.Exists() ? field : field = GetComponent<Text>()!;

    protected override void ApplyNewValue(double value) => Label.text = IsCourse ? Figures.OfCourse((int)value) : Figures.Of((int)value);
}
