using static RoomProtocol.BoxedPrimitives;

namespace Zarn;

/// <summary>The state of a pilot, who can be injured. <see cref="PilotMgr"/> updates the object, so a reference stays valid for the whole battle.</summary>
public class RuntimePilotStatus
{
    public int PlayerHashCode;

    /// <summary>The pilot's id in the player's roster.</summary>
    public int Id;

    // Of the injury, in milliseconds of the battle's logic time.
    public int StartTime;
    public int Duration;

    public bool IsInjured;

    /// <exception cref="FormatException">The blob is damaged; nothing has changed.</exception>
    public void Deserialize(byte[] data)
    {
        ReadOnlySpan<byte> blob = data;

        // All in one statement: if the data is damaged, nothing changes.
        (Id, PlayerHashCode, StartTime, Duration, IsInjured) =
            (ReadInt32(ref blob), ReadInt32(ref blob), ReadInt32(ref blob), ReadInt32(ref blob), ReadBoolean(ref blob));
    }

    public byte[] Serialize() => Write(Id, PlayerHashCode, StartTime, Duration, IsInjured);

    public void CopyTo(RuntimePilotStatus other)
    {
        other.PlayerHashCode = PlayerHashCode;
        other.Id = Id;
        other.StartTime = StartTime;
        other.Duration = Duration;
        other.IsInjured = IsInjured;
    }

    [PublicApi]
    public string ToLogStr() => $"PlayerHashCode:{PlayerHashCode}, Id:{Id}, StartTime:{StartTime}, Duration:{Duration}, IsInjured:{IsInjured}";
}
