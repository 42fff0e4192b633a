using System.Text;

namespace SoundMaker;

static class Readme
{
    const string Begin = "<!-- table: written by the maker -->", End = "<!-- end of table -->";

    /// <summary>Puts the table of all files between the two marks of README.md.</summary>
    public static void Update(string path, IEnumerable<Measured> files)
    {
        var text = File.ReadAllText(path);
        int begin = text.IndexOf(Begin, StringComparison.Ordinal), end = text.IndexOf(End, StringComparison.Ordinal);
        if (begin < 0 || end < begin) throw new InvalidDataException(path + " lacks the marks of the table");

        var table = new StringBuilder(Begin)
            .Append("\n| sound | played for | length | kind | loudness | peak | source |\n| --- | --- | ---: | --- | ---: | ---: | --- |\n");
        foreach (var file in files) table.Append(Row(file));
        File.WriteAllText(path, text[..begin] + table + text[end..]);
    }

    static string Row(Measured file)
    {
        var kind = file.Clip.Kind == Kind.Loop ? "loop" : "once";
        var channels = file.Channels == 1 ? "mono" : "stereo";
        var source = file.Clip.Source == "" ? "synthesised" : file.Clip.Source;
        return $"| {file.Clip.Name} | {file.Clip.Use} | {file.Seconds:0.00} s | {kind}, {channels} | {file.Loudness:0} | {file.Peak:0.0} | {source} |\n";
    }
}
