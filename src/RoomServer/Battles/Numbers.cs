namespace RoomServer;

/// <summary>Reads numbers of any width from an event's table, because tables built in Lua hold longs and doubles.</summary>
static class Numbers
{
    /// <returns>Null when the key is missing.</returns>
    public static double? Number(this Table table, byte key) => table.GetValueOrDefault(key) switch
    {
        null => null,
        (byte or short or int or long or float or double) and var number => Convert.ToDouble(number),
        _ => throw new InvalidDataException("a field that should be a number"),
    };

    /// <inheritdoc cref="Number"/>
    public static int? Int(this Table table, byte key) => (int?)table.Number(key);
}
