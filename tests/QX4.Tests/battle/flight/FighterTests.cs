/*
 * Reads speed and agility of six fighters from the script-side configuration and checks that they
 * stay in range and that no two fighters feel the same.
 */
using QX4.Tests.Battle;
using Zarn;

namespace QX4.Tests;

public class FighterTests : UnitFixture
{
    [Fact]
    public void EveryFighterFliesInItsOwnWayAndWithinWhatTheFlightModelCan()
    {
        var fighters = new[] { 101, 106, 201, 202, 301, 418 }
            .Select(id => (Id: id, Speed: Value(id, ParameterType.planeSpeed), Turn: Value(id, ParameterType.agility)))
            .ToArray();
        foreach (var fighter in fighters)
        {
            Assert.InRange(fighter.Speed, 160, 280);
            Assert.InRange(fighter.Turn, 30, 60);
            // Each fighter always matches itself, so the list must hold it alone. Speeds 200 and
            // 220 are alike (220 < 224), 200 and 230 are not; a pair fails only if both values are
            // alike.
            Assert.Equal([fighter], fighters.Where(other => AreAlike(fighter.Speed, other.Speed) && AreAlike(fighter.Turn, other.Turn)));
        }

        static bool AreAlike(double a, double b) => Math.Max(a, b) < 1.12 * Math.Min(a, b);
    }

    static double Value(int planeId, ParameterType value) =>
        (double)LunoEnvManager.Inst.Env.Run($"return CfgDataCollection.PlaneParameterCfgData:GetAttrValue({planeId}, {(int)value})")[0]!;
}
