namespace OrrinEngine;

/// <summary>Places to which a caret steps in a text. Pairs of units that make one character stay together.</summary>
static class CaretSteps
{
    public static int Before(string text, int position) =>
        position > 1 && char.IsSurrogatePair(text[position - 2], text[position - 1]) ? position - 2 : Math.Max(0, position - 1);

    public static int After(string text, int position) =>
        position + 1 < text.Length && char.IsSurrogatePair(text[position], text[position + 1]) ? position + 2 : Math.Min(text.Length, position + 1);

    /// <summary>Where the word before a position begins.</summary>
    public static int WordBefore(string text, int position)
    {
        while (position > 0 && !char.IsLetterOrDigit(text[position - 1])) position--;
        while (position > 0 && char.IsLetterOrDigit(text[position - 1])) position--;
        return position;
    }

    /// <summary>Where the word after a position begins.</summary>
    public static int WordAfter(string text, int position)
    {
        while (position < text.Length && char.IsLetterOrDigit(text[position])) position++;
        while (position < text.Length && !char.IsLetterOrDigit(text[position])) position++;
        return position;
    }
}
