namespace UIBinding;

/// <summary>Shows a fixed text in a label; by default the one on the same object.</summary>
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
