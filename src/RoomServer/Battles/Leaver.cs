namespace RoomServer;

/// <summary>
/// A player who has given up a battle. Without an account he has another user id after a restart of the game, but still the key to his last place, which may be
/// in another battle by then.
/// </summary>
sealed class Leaver(Member member, double leftMs)
{
    string lastKey = member.RejoinKey;

    public string UserId { get; private set; } = member.UserId;

    /// <summary>Real time at which he gave it up.</summary>
    public double LeftMs { get; } = leftMs;

    /// <param name="key">To the client's last place.</param>
    public bool Is(string userId, string key) => userId == UserId || Member.AreSame(key, lastKey);

    public void MoveOn(Member next) => (UserId, lastKey) = (next.UserId, next.RejoinKey);
}
