namespace OrrinEngine;

/// <summary>Something wrong in a content file. Line 0 means the file as a whole.</summary>
public readonly record struct ContentMistake(string File, int Line, string Text)
{
    public override string ToString() => Line > 0 ? $"{File}:{Line}: {Text}" : $"{File}: {Text}";
}
