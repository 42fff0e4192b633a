/// <summary>Base of components with one picture for simplified Chinese and another for all other languages. The picture is selected once.</summary>
public abstract class LanguagePicture : SceneBehaviour
{
    protected static string Choose(string chinese, string other) => LanguageManager.CurrentLanguage == SystemLanguage.ChineseSimplified ? chinese : other;

    /// <summary>Finds the widget on the same object if none is set. Logs an error if there is none.</summary>
    protected bool Find<T>([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] ref T? widget) where T : Graphic
    {
        if (!widget.Exists()) widget = GetComponent<T>();
        if (widget.Exists()) return true;
        Log.Error($"{Name} does not own a image component", this);
        return false;
    }
}
