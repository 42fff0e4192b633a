/*
 * Installs a function that strips spaces as the binding's CustomModifier on creation.
 */
using UIBinding;

/// <summary>Removes spaces from the text of a binding.</summary>
public class TextBindingModifier_Trim : SceneBehaviour
{
    /// <summary>
    /// Inner spaces go too, unlike with string.Trim: " a b " becomes "ab", while tabs and line
    /// breaks stay.
    /// </summary>
    static readonly Func<string, string> trim = static text => text.Replace(" ", "");

    [Stored] public TextBinding? TextBinding;

    protected override void OnValidate()
    {
        if (!TextBinding.Exists()) TextBinding = GetComponent<TextBinding>();
    }

    protected override void OnCreated()
    {
        if (TextBinding.Exists()) TextBinding.CustomModifier = trim;
    }
}
