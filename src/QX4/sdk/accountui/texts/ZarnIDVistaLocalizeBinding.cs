using UIBinding;

namespace Zarn.ZarnID;

/// <summary>
/// Localises a label with the account centre's texts. Keys are written between dollar signs: "$Email$". Without a format, the label isn't changed.
/// </summary>
public class ZarnIDVistaLocalizeBinding : SceneBehaviour
{
    [Stored] public string Format = "";

    /// <summary>The label; by default the one on the same object.</summary>
    [Stored] public Text? Label;

    /// <summary>Replaces all keys in the text. Two dollar signs stand for one; text after a single one is dropped.</summary>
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
