using System.Text.Json;

namespace RoomServer;

/// <summary>The strength of units that fill no seat: a row of the table's "units".</summary>
sealed record UnitKind
{
    /// <summary>The client's <c>UnitType</c>.</summary>
    public required byte Type { get; init; }

    /// <summary>A plane's are those of its loadout.</summary>
    public float HP { get; init; }

    /// <summary>Added for each level of the AI pilots, who hit harder and more often the better they are.</summary>
    public float HPPerLevel { get; init; }

    /// <summary>999 for a unit that always comes back.</summary>
    public int Lives { get; init; } = 1;

    public float ReviveSeconds { get; init; }

    /// <summary>For whoever destroys it, in place of the table's "killScore".</summary>
    public float? Score { get; init; }

    /// <summary>The client's <c>CannonProperty</c>, for units that fire one.</summary>
    public JsonElement? Cannon { get; init; }

    /// <summary>The client's <c>MissileProperty</c>.</summary>
    public JsonElement? Missile { get; init; }

    /// <summary>By the client's <c>ParameterType</c>: what lasers and rail guns have in place of a property set.</summary>
    public Dictionary<int, float>? Attributes { get; init; }

    /// <summary>What a laser or a rail gun takes of its victim's full hit points: its clients report no damage.</summary>
    public float HitShare { get; init; }
}
