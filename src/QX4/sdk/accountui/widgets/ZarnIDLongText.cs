namespace Zarn.ZarnID;

/// <summary>Shows a long text with a label for each paragraph.</summary>
public class ZarnIDLongText : SceneBehaviour
{
    [Stored] public Text TextTemplate;

    readonly List<Text> texts = [];

    /// <summary>Runs when a link is tapped, with its target and text.</summary>
    public Action<string, string>? OnHrefClick;

    /// <summary>Shows a text with one label per line, without empty lines. Does nothing if the text is blank.</summary>
    public void SetText(string? content)
    {
        if (string.IsNullOrWhiteSpace(content)) return;
        var paragraphs = content.Split('\n', StringSplitOptions.RemoveEmptyEntries);
        while (texts.Count < paragraphs.Length) texts.Add(CreateLabel());
        for (var i = 0; i < texts.Count; i++) texts[i].text = i < paragraphs.Length ? paragraphs[i] : "";
    }

    Text CreateLabel()
    {
        var label = Engine.Instantiate(TextTemplate, Transform);
        label.WorldObject.SetActive(true);
        if (label is ZarnIDLinkImageText links) links.onHrefClick.AddListener(HrefClick);
        return label;
    }

    void HrefClick(string href, string text) => OnHrefClick?.Invoke(href, text);
}
