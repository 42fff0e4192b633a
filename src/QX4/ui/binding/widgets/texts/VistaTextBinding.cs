/*
 * Writes the string delivered by TextBinding to the label. FindWidgets simply calls OnValidate, so
 * the label lookup and the path check below run in both cases.
 */
namespace UIBinding;

/// <summary>Shows a text or number in a label.</summary>
public class VistaTextBinding : TextBinding
{
    [Stored] public Text? Label;

    protected override void FindWidgets() => OnValidate();

    protected override void ApplyNewValue(string nv)
    {
        if (Label.Exists()) Label.text = nv;
    }

    protected override void OnValidate()
    {
        base.OnValidate();
        FindWidget(ref Label);
        if (Path != "") return;
        var place = Utils.GetDisplayHierarchy(Transform);
        // Without a path, a '$' in Format marks a label that is only localized.
        if (Format.Contains('$')) Log.Warning($"Path Is Null Only Use For Localize \n{place}", WorldObject);
        else Log.Error($"Path Is Null And Format({Format}) Dont Contain '$' \n{place}", WorldObject);
    }
}
