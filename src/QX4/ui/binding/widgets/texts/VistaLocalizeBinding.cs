namespace UIBinding;

/// <summary>Shows a fixed text on a label, the one on its object when none is set.</summary>
public class VistaLocalizeBinding : LocalizeBinding
{
    [Stored] public Text? Label;

    protected override void OnCreated()
    {
        if (!Label.Exists()) Label = GetComponent<Text>();
        base.OnCreated();
    }

    protected override void ApplyNewValue(string nv)
    {
        if (Label.Exists()) Label.text = nv;
    }
}
