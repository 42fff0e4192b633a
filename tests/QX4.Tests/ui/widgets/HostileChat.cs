using EmojiUI;
using Zarn;

namespace QX4.Tests.UI;

/// <summary>Sends random markup through everything that takes a player's text, and looks whether any of it had an effect.</summary>
sealed class HostileChat
{
    static readonly string[] pieces =
    [
        "<", ">", "/", "</", " ", "=", ":", "\"", "\n", "\r", "\t", "\0", "\u00A0", "\u2003", "\u0338", "\u0301", "\u202E", "\uD83D", "\uDE00", "😀", "飞", "e", "b", "i", "a", "{0}", "$",
        "<b>", "</b>", "< i >", "</i>", "<color=red>", "color=red>", "</color>", "<size=400>", "size=1e30", "</size>", "<size=-9>", "<quad size=400 />", "<quad ", "quad", " />",
        "<a href=Evil>", "<a href=Evil:red url=", " url=x", "a href=Evil>", "</a>", "<sprite name=Star />", "<sprite name=", "<<b>", "/05E", "/99E", "/1001E", "/9999E", "/٠٥E", "/10", "E",
        "<confusion:", "<confusion:Plane_101>", "<confusion:Plane_101_Refit", "<confusion:Plane_", "_2", "99999999999", "<confusion:Team_", "<confusion:Team_A:7:", "<confusion:Team_7>",
    ];

    readonly LinkImageText line;
    readonly MeshProbe drawn;
    readonly Text[] unprotected;
    readonly EmojiInputField input;
    int failures;

    public HostileChat()
    {
        new WorldObject("Language").AddComponent<LanguageManager>().LoadLanguage();
        LunoEnvManager.Inst.Init();
        var canvas = new WorldObject("Canvas").AddComponent<Canvas>().Transform;
        drawn = MeshProbe.On(line = Add<LinkImageText>());
        var cut = Add<LinkImageText>();
        cut.UseEllipsis = true;
        unprotected = [Add<LinkImageText>(), Add<ImageText>(), cut];
        input = new WorldObject("Input", canvas).AddComponent<EmojiInputField>();
        input.TextComponent = Add<Text>();

        T Add<T>() where T : Text, new()
        {
            var text = new WorldObject("Text", canvas).AddComponent<T>();
            text.RectTransform.SizeDelta = new Vector2(300, 100);
            return text;
        }
    }

    /// <summary>Most are short. One in 200 repeats its pieces to about 2,000 characters, which is what stalls a backtracking pattern.</summary>
    public static IEnumerable<string> Messages(int count)
    {
        var random = new Random(1);
        for (var i = 0; i < count; i++)
        {
            var message = string.Concat(random.GetItems(pieces, random.Next(1, i % 200 == 199 ? 4 : 14)));
            yield return i % 200 == 199 ? string.Concat(Enumerable.Repeat(message, 2000 / message.Length)) : message;
        }
    }

    /// <summary>Null when all is well.</summary>
    public string? FindFault(string message)
    {
        input.Text = message;
        if (input.Text.Any(char.IsSurrogate)) return "a surrogate got into the input";
        foreach (var text in unprotected) text.text = message; // its tags work here, but must break nothing
        return FindEffect(message) ?? FindEffect(InputFilter.Filter(input.Text)); // from a changed client, and from ours
    }

    string? FindEffect(string message)
    {
        line.text = ChatMsgConvert.SendLinkCheck(message, out var href);
        Log.Failed += CountFailure;
        Engine.Step();
        Log.Failed -= CountFailure;

        var markup = new LinkMarkup(line.text, line.EmojiSize, line.AniEmojiSize);
        if (Interlocked.Exchange(ref failures, 0) > 0) return "an exception was logged";
        if (line.Links.Any(link => link.url != "" || !link.name.StartsWith("Plane_") && !link.name.StartsWith("Team_"))) return "a forged link";
        if (drawn.Stream.Any(vertex => vertex.Color == new Color32(255, 0, 0))) return "a colour";
        if (line.Generator.Lines.Any(row => row.Height > 2 * line.EmojiSize)) return "a size";
        if (drawn.Quads.Any(quad => quad[0].Position.X != quad[4].Position.X && quad[0].Uv0 != quad[2].Uv0)) return "italics";
        if (href != null) return null;

        // Without a link of ours, every character is drawn, except that an emoji's code gives way to its placeholders.
        var expected = TextGenerator.Compose(line.text).EnumerateRunes().Count(rune => rune.Value is not (' ' or '\n' or '\r' or '\t'))
            + markup.Emoji.Sum(emoji => emoji.Placeholders - (emoji.IsAnimated ? 6 : 4));
        return drawn.Stream.Count == 6 * expected ? null : "a tag was consumed";
    }

    void CountFailure(Exception error) => failures++;
}
