/*
 * Builds a byte-keyed table for one unit at full health, with defaults that a test can override.
 */
using Zarn;
using Zarn.QX4;
using Table = System.Collections.Generic.Dictionary<byte, object?>;

namespace QX4.Tests;

/// <summary>A unit as the room server describes it.</summary>
static class UnitData
{
    public static Table Describe(int hashCode, UnitType type, Camp camp, Coord coord, params (byte Key, object? Value)[] more)
    {
        // Values are boxed, so their exact types count: the enums go in as bytes and HP as a
        // float, and unboxing to another type throws.
        var unit = new Table
        {
            [CloudMsgKey.HashCode] = hashCode,
            [CloudMsgKey.ActorNr] = 501,
            [CloudMsgKey.UnitType] = (byte)type,
            [CloudMsgKey.Camp] = (byte)camp,
            [CloudMsgKey.Coord] = coord,
            [CloudMsgKey.HP] = 1000f,
            [CloudMsgKey.TotalHP] = 1000f,
            [CloudMsgKey.LifeCount] = 1,
            [CloudMsgKey.TotalLifeCount] = 1,
            [CloudMsgKey.UnitProperty] = new UnitProperty { HP = 1000 },
        };
        // Assigning through the indexer lets a pair replace a default, such as HP, where Add would
        // throw; of duplicate keys the last wins.
        foreach (var (key, value) in more) unit[key] = value;
        return unit;
    }
}
