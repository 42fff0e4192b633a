namespace Zarn;

/// <summary>The hash codes that identify units in a battle. The room assigns those of players, this class all others.</summary>
public static class HashCodeMgr
{
    static readonly Dictionary<string, int> userIdHashCode = [];
    static readonly Dictionary<int, string> hashCodeUserId = [];

    /// <summary>The local player's hash code; 0 until a battle is prepared.</summary>
    public static int PlayerHashCode { get; set; }

    public static bool IsPlayer(int hashCode) => hashCode == PlayerHashCode;

    /// <summary>The hash code of a user, created if necessary.</summary>
    public static int GetHashCode(string userId)
    {
        if (userIdHashCode.TryGetValue(userId, out var known)) return known;

        var hashCode = TextHash(userId);
        while (hashCode == 0 || hashCodeUserId.ContainsKey(hashCode)) hashCode = unchecked(hashCode + Rng.Range(1, int.MaxValue));
        Register(hashCode, userId);
        return hashCode;
    }

    /// <summary>Creates a hash code for a unit without a user.</summary>
    public static new int GetHashCode() => GetHashCode(Guid.NewGuid().ToString("N"));

    /// <summary>Stores the hash code that the room has assigned to a user.</summary>
    public static void Update(int hashCode, string userId)
    {
        if (userId == Identifys.UserId) PlayerHashCode = hashCode;
        Register(hashCode, userId);
    }

    /// <summary>Removes all hash codes except the local player's.</summary>
    public static void Reset()
    {
        Clear();
        PlayerHashCode = GetHashCode(Identifys.UserId ?? "");
    }

    [ResetState]
    static void Clear()
    {
        userIdHashCode.Clear();
        hashCodeUserId.Clear();
        PlayerHashCode = 0;
    }

    static void Register(int hashCode, string userId) => (userIdHashCode[userId], hashCodeUserId[hashCode]) = (hashCode, userId);

    /// <summary>A text's hash that is the same on every machine, unlike .NET's own.</summary>
    static int TextHash(string text) => text.Aggregate(0, (hash, letter) => unchecked(hash * 31 + letter));
}
