using static RoomProtocol.BoxedPrimitives;

namespace Zarn;

/// <summary>The state of a pilot's skill. <see cref="PilotMgr"/> updates the object, so a reference stays valid for the whole battle.</summary>
public class RuntimePilotSkillStatus
{
    public int PlayerHashCode;
    public int PilotId;
    public int SkillId;
    public bool IsActive;

    /// <summary>The number of stacks, which multiplies the skill's bonus.</summary>
    public int OverlayCount;

    // In milliseconds of the battle's logic time. The duration is 0 for a skill that has no end in sight.
    public int StartTime;
    public int Duration;

    /// <exception cref="FormatException">The blob is damaged; nothing has changed.</exception>
    public void Deserialize(byte[] data)
    {
        ReadOnlySpan<byte> blob = data;

        // All in one statement: if the data is damaged, nothing changes.
        (PlayerHashCode, PilotId, SkillId, IsActive, OverlayCount, StartTime, Duration) =
            (ReadInt32(ref blob), ReadInt32(ref blob), ReadInt32(ref blob), ReadBoolean(ref blob), ReadInt32(ref blob), ReadInt32(ref blob), ReadInt32(ref blob));
    }

    public byte[] Serialize() => Write(PlayerHashCode, PilotId, SkillId, IsActive, OverlayCount, StartTime, Duration);

    public void CopyTo(RuntimePilotSkillStatus target)
    {
        target.PlayerHashCode = PlayerHashCode;
        target.PilotId = PilotId;
        target.SkillId = SkillId;
        target.IsActive = IsActive;
        target.OverlayCount = OverlayCount;
        target.StartTime = StartTime;
        target.Duration = Duration;
    }
}
