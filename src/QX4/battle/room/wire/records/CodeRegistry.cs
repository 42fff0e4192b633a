namespace Zarn.Nexo;

/// <summary>Gives every user id a code of its own, never 0.</summary>
/// <param name="first">The first candidate for a user id.</param>
/// <param name="step">Added to a candidate that is taken already. The sum wraps around.</param>
/// <param name="capacity">How many codes there are.</param>
sealed class CodeRegistry<T>(Func<string, T> first, Func<T> step, int capacity) where T : struct, IBinaryInteger<T>
{
    readonly Dictionary<string, T> codes = [];
    readonly Dictionary<T, string> userIds = [];

    public T Get(string userId)
    {
        if (codes.TryGetValue(userId, out var code)) return code;
        if (codes.Count >= capacity) throw new InvalidOperationException($"All {capacity} codes are taken.");

        code = first(userId);
        while (T.IsZero(code) || !userIds.TryAdd(code, userId)) code += step();
        return codes[userId] = code;
    }

    public T GetNew() => Get(Guid.NewGuid().ToString("N"));
}
