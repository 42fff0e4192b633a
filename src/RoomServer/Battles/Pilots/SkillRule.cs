using System.Text.Json;

namespace RoomServer;

/// <summary>A pilot's skill in one plane, as the player's client describes it.</summary>
/// <param name="Effects">By attribute-effect key: the value without the skill, and what each stack adds.</param>
sealed record SkillRule(int Id, int Trigger, int DurationMs, int MaxStacks, Dictionary<int, (float Plain, float Step)> Effects)
{
    // The triggers that the server can judge from damage alone. A skill with another one is never active.
    public const int LowArmour = 124;
    public const int MissileKill = 131;
    public const int CannonKill = 132;
    public const int Revival = 136;

    const int MaxSkills = 4;
    const int MaxEffects = 16;
    const double MaxValue = 1e6;

    public static SkillRule[] ReadAll(JsonElement json) => [.. JsonReading.Items(json, MaxSkills).Select(Read)];

    static SkillRule Read(JsonElement json)
    {
        int Number(string name) => json.Find(name)?.Int() ?? 0;

        var effects = (json.Find("effects") ?? throw new FormatException("A skill has no effects.")).EnumerateObject().Take(MaxEffects);
        return new(Number("id"), Number("trigger"), Math.Clamp(Number("seconds"), 0, 3600) * 1000, Math.Clamp(Number("stacks"), 0, byte.MaxValue), effects.ToDictionary(KeyOf, ValuesOf));
    }

    /// <summary>The keys below 1003 name the unit and its hit points, which no skill may set.</summary>
    static int KeyOf(JsonProperty effect) => int.TryParse(effect.Name, out var key) && key > 1002 ? key : throw new FormatException("An effect has a wrong key.");

    static (float, float) ValuesOf(JsonProperty effect) =>
        JsonReading.Items(effect.Value, 2).Select(value => (float)Math.Clamp(value.GetDouble(), -MaxValue, MaxValue)).ToArray() is [var plain, var lit]
            ? (plain, lit - plain)
            : throw new FormatException("An effect needs two values.");
}
