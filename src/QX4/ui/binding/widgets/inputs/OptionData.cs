namespace UIBinding;

/// <summary>An option of a dropdown, as provided by the model.</summary>
public class OptionData(string text)
{
    /// <summary>The name of the option's sprite.</summary>
    public string? Sprite;

    public string Text = text;
}
