namespace RoomServer;

/// <summary>The pilot of a seat during one life: the injury, and the stacks of each skill. Times are the battle's milliseconds.</summary>
sealed class Pilot
{
    const float LowArmourShare = 0.3f;

    // The types of the messages in a misc event.
    const byte PilotStatus = 0;
    const byte SkillStatus = 1;
    const byte Attributes = 2;

    readonly Seat seat;
    readonly int id;
    readonly SkillRule[] skills;
    readonly int[] stacks;
    readonly int launchMs;
    (int StartMs, int DurationMs)? injury;

    /// <param name="member">The pilot's entry in the player's roster.</param>
    public Pilot(Seat seat, Dictionary<string, object?> member, SkillRule[] skills, int nowMs, bool isRevived)
    {
        this.seat = seat;
        this.skills = skills;
        launchMs = nowMs;
        (id, CfgId) = (member.GetValueOrDefault("Id") as int? ?? 0, member.GetValueOrDefault("CfgId") as int? ?? 0);
        stacks = [.. skills.Select(skill => isRevived && skill.Trigger == SkillRule.Revival ? 1 : 0)];
    }

    public int CfgId { get; }

    public bool IsInjured => injury != null;

    /// <summary>True if the present state has not been sent to the clients yet.</summary>
    public bool HasChanges { get; set; } = true;

    public void Injure(int nowMs, int durationMs) => (injury, HasChanges) = ((nowMs, durationMs), true);

    /// <summary>Gives a stack to the skills with this trigger.</summary>
    public void OnKill(int trigger)
    {
        for (var i = 0; i < skills.Length; i++)
            if (skills[i].Trigger == trigger) SetStacks(i, Math.Min(stacks[i] + 1, skills[i].MaxStacks));
    }

    /// <summary>Updates the injury and the skills, which depend on the time and the plane's hit points.</summary>
    public void Update(int nowMs)
    {
        if (injury is var (startMs, durationMs) && nowMs - startMs >= durationMs) (injury, HasChanges) = (null, true);
        for (var i = 0; i < skills.Length; i++)
        {
            if (skills[i].Trigger == SkillRule.LowArmour) SetStacks(i, seat.HP < LowArmourShare * seat.TotalHP ? 1 : 0);
            if (skills[i] is { Trigger: SkillRule.Revival, DurationMs: > 0 and var lasts } && nowMs - launchMs >= lasts) SetStacks(i, 0);
        }
    }

    /// <summary>What the active skills add to the value with this attribute-effect key; nothing while injured.</summary>
    public float Bonus(int key)
    {
        var sum = 0f;
        for (var i = 0; i < skills.Length && !IsInjured; i++) sum += stacks[i] * skills[i].Effects.GetValueOrDefault(key).Step;
        return sum;
    }

    /// <summary>The content of a misc event. Everybody may know of an injury; only the pilot's player gets the skills and their effects.</summary>
    public Table Describe(bool forOwner)
    {
        List<(byte Type, object Value)> messages = [(PilotStatus, BoxedPrimitives.Write(id, seat.HashCode, injury?.StartMs ?? 0, injury?.DurationMs ?? 0, IsInjured))];
        if (forOwner) messages.AddRange([.. skills.Select((skill, i) => (SkillStatus, DescribeSkill(skill, stacks[i]))), (Attributes, DescribeEffects())]);

        var pack = new Table { [0] = (byte)messages.Count };
        foreach (var (i, (type, value)) in messages.Index()) (pack[(byte)(2 * i + 1)], pack[(byte)(2 * i + 2)]) = (type, value);
        return pack;
    }

    void SetStacks(int index, int count)
    {
        HasChanges |= stacks[index] != count;
        stacks[index] = count;
    }

    object DescribeSkill(SkillRule skill, int count)
    {
        var (startMs, durationMs) = skill.Trigger == SkillRule.Revival && count > 0 ? (launchMs, skill.DurationMs) : (0, 0);
        return BoxedPrimitives.Write(seat.HashCode, id, skill.Id, count > 0, count, startMs, durationMs);
    }

    Dictionary<int, object?> DescribeEffects()
    {
        var values = new Dictionary<int, object?> { [0] = seat.HashCode };
        foreach (var (key, effect) in skills.SelectMany(skill => skill.Effects)) values[key] = effect.Plain + Bonus(key);
        return values;
    }
}
