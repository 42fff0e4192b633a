namespace OrrinEngine;

/// <summary>What a text field gets: a piece of <see cref="Input.Text"/>, or a key that produced none.</summary>
/// <param name="Key">The pressed key. It is "None" for text.</param>
/// <param name="HasControl">Whether Ctrl was held with the key.</param>
/// <param name="HasShift">Whether Shift was held with the key.</param>
readonly record struct KeyStroke(Key Key, bool HasControl, bool HasShift, int Start = 0, int Length = 0)
{
    /// <summary>
    /// Puts the keys and the text of one frame into their order. The system reports them apart, so each key that usually prints is taken to
    /// have produced the next character. Fewer characters than such keys mean that Ctrl was still held for the first of them. When Ctrl and
    /// Shift were let go isn't reported either; after text they count as up.
    /// </summary>
    /// <param name="pressed">The keys in the order in which they were pressed. A key that was pressed twice is there twice.</param>
    /// <param name="hasControl">Whether Ctrl was held when the frame began.</param>
    /// <param name="hasShift">Whether Shift was held when the frame began.</param>
    public static void Merge(List<Key> pressed, int textLength, bool hasControl, bool hasShift, List<KeyStroke> strokes)
    {
        var printing = 0;
        foreach (var key in pressed)
            if (Prints(key))
                printing++;

        var next = Math.Max(textLength - printing, 0); // a held key repeated, or an input method wrote it
        if (next > 0) strokes.Add(new KeyStroke(Key.None, false, false, 0, next));
        foreach (var key in pressed)
        {
            if (key is Key.LeftControl or Key.RightControl)
            {
                hasControl = true;
            }
            else if (key is Key.LeftShift or Key.RightShift)
            {
                hasShift = true;
            }
            else if (!Prints(key) || hasControl && textLength - next < printing)
            {
                strokes.Add(new KeyStroke(key, hasControl, hasShift));
            }
            else if (next < textLength)
            {
                strokes.Add(new KeyStroke(Key.None, false, false, next++, 1));
                (hasControl, hasShift) = (false, false);
            }

            if (Prints(key)) printing--;
        }
    }

    /// <summary>Keys of letters, digits and signs, also those that an American keyboard lacks.</summary>
    public static bool Prints(Key key) => key is >= Key.Space and < Key.Escape or >= Key.Pad0 and <= Key.PadAdd or Key.PadEqual;
}
