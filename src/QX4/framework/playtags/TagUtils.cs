using System.Globalization;

/// <summary>Converts between player ids and play tags, which players see instead of the ids.</summary>
public static class TagUtils
{
    /// <summary>The letters that stand for each digit. Changing them changes the tag of every player.</summary>
    static readonly string[] encodeArray = ["KX", "BT", "MR", "FY", "JW", "HQ", "DV", "NZ", "GP", "CS"];

    /// <param name="id">Not negative.</param>
    /// <param name="length">Shorter ids are filled up with zeros, longer ones are kept whole.</param>
    public static string Encode(int id, int length = 9)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(id);
        return string.Concat(id.ToString($"D{length}", CultureInfo.InvariantCulture).Select((digit, i) => Letter(encodeArray[digit - '0'], i, id)));
    }

    /// <summary>The id of a play tag; 0 if it is invalid.</summary>
    public static int Decode(string playTag)
    {
        var digits = string.Concat(playTag.Select(letter => Array.FindIndex(encodeArray, letters => letters.Contains(letter)) is >= 0 and var digit ? (char)('0' + digit) : letter));
        return int.TryParse(digits, NumberStyles.None, CultureInfo.InvariantCulture, out var id) ? id : 0;
    }

    /// <summary>The letter for a digit at a position. It depends on the id, so that tags of neighbouring ids look different throughout.</summary>
    static char Letter(string letters, int position, int id) => letters[(int)((7L * position + id + 3) % letters.Length)];
}
