using System.Text.RegularExpressions;

namespace Zarn;

/// <summary>A script prepared for searching. Comments are blanked out, so offsets and line numbers stay those of the file.</summary>
sealed partial class LuaSource
{
    readonly AssetFile file;

    public LuaSource(AssetFile file)
    {
        this.file = file;
        var text = file.ReadText();
        Text = CommentOrString.Replace(text, token => token.Value[0] == '-' ? Blank(token.Value) : token.Value);
        Code = CommentOrString.Replace(text, token => Blank(token.Value));
    }

    /// <summary>The script without its comments.</summary>
    public string Text { get; }

    /// <summary>The script without its comments and string literals.</summary>
    public string Code { get; }

    public void Report(Capture at, string mistake) => file.Report(Text.AsSpan(0, at.Index).Count('\n') + 1, mistake);

    static string Blank(string text) => string.Concat(text.Select(letter => letter == '\n' ? letter : ' '));

    [GeneratedRegex("""(?:--)?\[(=*)\[[\s\S]*?\]\1\]|--.*|'(?:[^'\\\n]|\\.)*'|"(?:[^"\\\n]|\\.)*" """, RegexOptions.IgnorePatternWhitespace)]
    static partial Regex CommentOrString { get; }
}
