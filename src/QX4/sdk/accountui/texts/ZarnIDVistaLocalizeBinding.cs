using UIBinding;

namespace Zarn.ZarnID;

/// <summary>Gives a label a text of the account centre. Keys stand between dollar signs: "$Email$". Without a format it leaves the label alone.</summary>
public class ZarnIDVistaLocalizeBinding : SceneBehaviour
{
    [Stored] public string Format = "";

    /// <summary>The label on the same object when left out.</summary>
    [Stored] public Text? Label;

    /// <summary>Two dollar signs make one; after a single one nothing follows.</summary>
    public static string LocalizeFormat(string text) => TextBinding.LocalizeFormat(text, LanguageMgr.GetValue);

    protected override void OnValidate()
    {
        if (!Label.Exists()) Label = GetComponent<Text>();
    }

    protected override void OnCreated()
    {
        if (Format == "") return;
        if (Label.Exists()) Label.text = LocalizeFormat(Format);
        else Log.Error("Label Is Null", this);
    }
}
