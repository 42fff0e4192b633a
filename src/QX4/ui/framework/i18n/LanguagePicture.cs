/// <summary>Base of components that show one picture in simplified Chinese and another in every other language. They choose once.</summary>
public abstract class LanguagePicture : SceneBehaviour
{
    protected static string Choose(string chinese, string other) => LanguageManager.CurrentLanguage == SystemLanguage.ChineseSimplified ? chinese : other;

    /// <summary>Takes the widget of its own object if none is set. Logs an error when there is none.</summary>
    protected bool Find<T>([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] ref T? widget) where T : Graphic
    {
        if (!widget.Exists()) widget = GetComponent<T>();
        if (widget.Exists()) return true;
        Log.Error($"{Name} does not own a image component", this);
        return false;
    }
}
