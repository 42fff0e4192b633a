/// <summary>A link of a <see cref="LinkText"/>. The indices are into the output text; the end is exclusive.</summary>
public sealed record HrefInfo(int startIndex, int endIndex, string name, string color, string text, string url)
{
    /// <summary>Where it can be tapped: one for each of its lines, in the text's local space.</summary>
    public List<Rect> boxes { get; } = [];
}
