using System.Text;
using System.Text.Json;

namespace OrrinEngine;

/// <summary>One reading of a content file: what it says, and where it is wrong.</summary>
sealed class FileReading
{
    readonly AssetFile file;
    readonly byte[] text;

    public FileReading(AssetFile file)
    {
        this.file = file;
        text = file.ReadBytes();
        Start = text.AsSpan().StartsWith(Encoding.UTF8.Preamble) ? Encoding.UTF8.Preamble.Length : 0;
        try
        {
            Root = ContentNode.Parse(text.AsSpan(Start));
        }
        catch (JsonException error)
        {
            throw new ContentException((int)(error.LineNumber ?? 0) + 1, error.Message.Split(" LineNumber:")[0]);
        }
    }

    public ContentNode Root { get; }

    int Start { get; }

    /// <summary>Notes a mistake. Reading goes on, so that the rest of the file still counts.</summary>
    public void Report(ContentNode at, string mistake) => file.Report(text.AsSpan(0, Start + at.Offset).Count((byte)'\n') + 1, mistake);
}
