using System.Runtime.InteropServices;
using System.Security.Cryptography;

namespace RoomServer;

/// <summary>A user's place in a room. It outlasts the user's connection while it is inactive.</summary>
sealed class Member(Room room, int actorNumber, string userId)
{
    public Room Room { get; } = room;

    public int ActorNumber { get; } = actorNumber;

    public string UserId { get; set; } = userId;

    /// <summary>A secret that only the member's client gets. It needs it to come back, because everybody in a battle knows the user ids.</summary>
    public string RejoinKey { get; } = Convert.ToHexString(RandomNumberGenerator.GetBytes(16));

    public Properties Properties { get; } = [];

    /// <summary>What it brings into the room's battle.</summary>
    public Entrant? Entrant { get; set; }

    /// <summary>Its plane in the room's battle; null as long as the battle gathers its players.</summary>
    public Seat? Seat { get; set; }

    /// <summary>The member's connection; null while the member is inactive.</summary>
    public Connection? Connection { get; set; }

    public bool IsActive => Connection != null;

    /// <summary>Real time of its last message.</summary>
    public double LastHeardMs { get; set; }

    /// <summary>Real time at which its last connection ended. For a killed game that is seconds after <see cref="LastHeardMs"/>.</summary>
    public double GoneSinceMs { get; set; }

    /// <summary>True if it was here after its battle had ended, or after it had given that up.</summary>
    public bool HasSeenEnd { get; set; }

    /// <summary>Milliseconds for which it has kept sending since the master's last message.</summary>
    public double MsWithoutMaster { get; set; }

    public bool HasKey(string key) => AreSame(key, RejoinKey);

    /// <summary>Compares two keys in a time that tells nothing about either.</summary>
    public static bool AreSame(string key, string other) => CryptographicOperations.FixedTimeEquals(MemoryMarshal.AsBytes(key.AsSpan()), MemoryMarshal.AsBytes(other.AsSpan()));

    public void Send(ReadOnlySpan<byte> message, bool isReliable = true) => Connection?.Send(message, isReliable);

    public Table Describe() => new()
    {
        [Field.ActorNumber] = ActorNumber,
        [Field.UserId] = UserId,
        [Field.IsInactive] = !IsActive,
        [Field.PlayerProperties] = Properties,
    };
}
