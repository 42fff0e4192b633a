namespace OrrinEngine;

/// <summary>A mistake in a content file. Line 0 means the whole file.</summary>
public readonly record struct ContentMistake(string File, int Line, string Text)
{
    public override string ToString() => Line > 0 ? $"{File}:{Line}: {Text}" : $"{File}: {Text}";
}
