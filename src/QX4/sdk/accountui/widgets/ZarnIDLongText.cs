namespace Zarn.ZarnID;

/// <summary>Shows a long text with a label for each paragraph.</summary>
public class ZarnIDLongText : SceneBehaviour
{
    [Stored] public Text TextTemplate;

    readonly List<Text> _texts = [];

    /// <summary>Gets the target and the text of a tapped link.</summary>
    public Action<string, string>? OnHrefClick;

    /// <summary>Shows a text line by line; empty lines are left out. A text of blanks changes nothing.</summary>
    public void SetText(string? content)
    {
        if (string.IsNullOrWhiteSpace(content)) return;
        var paragraphs = content.Split('\n', StringSplitOptions.RemoveEmptyEntries);
        while (_texts.Count < paragraphs.Length) _texts.Add(CreateLabel());
        for (var i = 0; i < _texts.Count; i++) _texts[i].text = i < paragraphs.Length ? paragraphs[i] : "";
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
