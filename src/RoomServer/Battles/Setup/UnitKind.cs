using System.Text.Json;

namespace RoomServer;

/// <summary>The strength of units that fill no seat: a row of the table's "units".</summary>
sealed record UnitKind
{
    /// <summary>The client's <c>UnitType</c>.</summary>
    public required byte Type { get; init; }

    /// <summary>Full hit points. Planes have those of their loadout instead.</summary>
    public float HP { get; init; }

    /// <summary>Hit points that are added for each level of the AI pilots, because better pilots hit harder and more often.</summary>
    public float HPPerLevel { get; init; }

    /// <summary>The number of lives; 999 for a unit that always comes back.</summary>
    public int Lives { get; init; } = 1;

    public float ReviveSeconds { get; init; }

    /// <summary>Score for destroying it, in place of the table's "killScore".</summary>
    public float? Score { get; init; }

    /// <summary>The client's <c>CannonProperty</c>, for units that fire one.</summary>
    public JsonElement? Cannon { get; init; }

    /// <summary>The client's <c>MissileProperty</c>.</summary>
    public JsonElement? Missile { get; init; }

    /// <summary>The values of lasers and rail guns, which have no property set, by the client's <c>ParameterType</c>.</summary>
    public Dictionary<int, float>? Attributes { get; init; }

    /// <summary>The share of its victim's full hit points that a hit by a laser or a rail gun takes. Clients report no damage for these.</summary>
    public float HitShare { get; init; }
}
