namespace UIBinding;

/// <summary>An entry of a dropdown as models supply it.</summary>
public class OptionData(string text)
{
    /// <summary>The name of its picture.</summary>
    public string? Sprite;

    public string Text = text;
}
