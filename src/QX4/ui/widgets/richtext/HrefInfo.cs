/// <summary>A link in a <see cref="LinkText"/>. The indices refer to the displayed text; the end is exclusive.</summary>
public sealed record HrefInfo(int startIndex, int endIndex, string name, string color, string text, string url)
{
    /// <summary>The areas that can be tapped, one for each line, in the text's local space.</summary>
    public List<Rect> boxes { get; } = [];
}
