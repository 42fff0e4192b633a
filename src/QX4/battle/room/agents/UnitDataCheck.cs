using Zarn;
using Zarn.QX4;

namespace Nexo;

/// <summary>Checks the room's unit data where it enters. A merged value stays, so one of the wrong type would spoil every later update of its unit.</summary>
static class UnitDataCheck
{
    static readonly (Func<object?, bool> IsValid, byte[] Keys)[] rules =
    [
        (value => value is int or short or byte || value is long wide && wide == (int)wide,
        [
            CloudMsgKey.HashCode, CloudMsgKey.Sequence, CloudMsgKey.ActorNr, CloudMsgKey.Camp, CloudMsgKey.UnitType, CloudMsgKey.ParentHashCode,
            CloudMsgKey.AIId, CloudMsgKey.UnitFlag, CloudMsgKey.DieCount, CloudMsgKey.DieTime, CloudMsgKey.AssistCount, CloudMsgKey.LifeCount,
            CloudMsgKey.TotalLifeCount, CloudMsgKey.EarlyExit, CloudMsgKey.ReviveTime, CloudMsgKey.GodMode, CloudMsgKey.AttackerHashCode,
            CloudMsgKey.GameTime,
        ]),
        (value => value is float or int or long, [CloudMsgKey.HP, CloudMsgKey.TotalHP, CloudMsgKey.Score, CloudMsgKey.TotalDamage]),
        (value => value is string, [CloudMsgKey.NickName, CloudMsgKey.BadgeInfo]),
        (value => value is Coord coord && Vector3.LessThanOrEqualAll(Vector3.Abs(coord.Position), PlaneAgent.MaxPositionValue), [CloudMsgKey.Coord]),
        (value => value is UnitProperty, [CloudMsgKey.UnitProperty]),
        (value => value is CannonProperty, [CloudMsgKey.CannonProperty]),
        (value => value is MissileProperty, [CloudMsgKey.MissileProperty, CloudMsgKey.MissileGrProperty]),
        (value => value is DecoyProperty, [CloudMsgKey.DecoyProperty]),
        (value => value is Dictionary<int, float>, [CloudMsgKey.UnitAttr]),
    ];

    /// <exception cref="InvalidDataException">A value has the wrong type or an impossible place.</exception>
    public static void Check(Dictionary<byte, object?> entry)
    {
        foreach (var (isValid, keys) in rules)
            foreach (var key in keys)
                if (entry.TryGetValue(key, out var value) && !isValid(value))
                    throw new InvalidDataException($"Its {CloudMsgKey.GetValueName(key)} is not valid.");
    }
}
