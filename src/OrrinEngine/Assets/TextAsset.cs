using System.Text;

namespace OrrinEngine;

/// <summary>A file as bytes or text.</summary>
public sealed class TextAsset(byte[] bytes) : EngineObject
{
    string? text;

    public byte[] Bytes { get; } = bytes;

    public string Text => text ??= Encoding.UTF8.GetString(WithoutMark(Bytes));

    static ReadOnlySpan<byte> WithoutMark(ReadOnlySpan<byte> bytes) =>
        bytes.StartsWith(Encoding.UTF8.Preamble) ? bytes[Encoding.UTF8.Preamble.Length..] : bytes;
}
