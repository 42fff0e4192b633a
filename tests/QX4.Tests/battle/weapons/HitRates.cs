using Zarn;
using Zarn.QX4;

namespace QX4.Tests.Battle;

/// <summary>Measures how often the real missiles and cannons hit, in percent. The tests take a few shots, "benchmarks -- weapons" many.</summary>
sealed class HitRates(FiringRange range)
{
    /// <summary>Degrees between the player's tail and the shooter.</summary>
    public const float Astern = 0, Abeam = 90, Ahead = 180;

    readonly RandomSource random = new(1);

    /// <summary>What the player does about a missile.</summary>
    public enum Answer { None, Break, Roll, RollAndBreak, Decoy }

    /// <summary>An AI plane fires at the player from within 15° of the aspect, its nose up to 10° off, at the distance ± 10 %.</summary>
    /// <param name="secondsAway">The player answers when the missile is this far away, ± 15 %.</param>
    public int Missile(int shots, int missileId, float aspect, float distance, Answer answer = Answer.None, float secondsAway = 0)
    {
        var hits = 0;
        for (var shot = 0; shot < shots; shot++)
        {
            var player = range.AddPlayer();
            range.StepFor(0.1f);
            var offset = Scatter(Vector3.Transform(-Vector3.UnitZ, Mathx.Euler(0, aspect, 0)), 15) * distance * random.Range(0.9f, 1.1f);
            range.AddPlane(offset, Scatter(-offset, 10), speed: 0, missileId: missileId).MissileFire(player.UnitManager);

            var (missile, warning) = (FiringRange.Missiles[0], secondsAway * random.Range(0.85f, 1.15f));
            range.StepUntil(() => !missile.Enabled || SecondsAway(missile, player) <= warning);
            React(answer);
            range.StepUntil(() => !missile.Enabled || HasPassed(missile, player));
            hits += range.Hits.Count(hit => hit.GetInt(CloudMsgKey.HashCode) == player.UnitManager.HashCode);
            range.Clear();
        }

        return 100 * hits / shots;
    }

    /// <summary>The player fires bursts of two seconds at a plane dead ahead.</summary>
    /// <param name="isHeadOn">It comes towards him; otherwise it flies away at his speed.</param>
    public int Cannon(int bursts, int cannonId, float distance, bool isHeadOn = false)
    {
        var hits = 0;
        FightConsumeMgr.Clear();
        for (var burst = 0; burst < bursts; burst++)
        {
            var player = range.AddPlayer(cannonId: cannonId);
            range.StepFor(0.1f);
            range.AddPlane(Vector3.UnitZ * distance, isHeadOn ? -Vector3.UnitZ : Vector3.UnitZ).SetHpScale(100);
            player.CannonPress(true);
            range.StepFor(isHeadOn ? distance / 2 / FiringRange.CruiseSpeed - 0.1f : 2);
            player.CannonPress(false);
            range.StepFor(1.1f);
            hits += range.Hits.Count;
            range.Clear();
        }

        return 100 * hits / FightConsumeMgr.GetConsumeWeapon()[cannonId];
    }

    static float SecondsAway(MissileTrace missile, PlayerPlaneAction player)
    {
        var way = player.Transform.Position - missile.Transform.Position;
        return way.Length() / (missile.MissileProperty.Speed - player.GetSpeed() * Vector3.Dot(player.Transform.Forward, Vector3.Normalize(way)));
    }

    static bool HasPassed(MissileTrace missile, PlayerPlaneAction player) =>
        !missile.TargetUnitManager.Exists() && Vector3.Dot(player.Transform.Position - missile.Transform.Position, missile.Transform.Forward) < -100;

    void React(Answer answer)
    {
        var side = random.Chance(0.5f) ? 1 : -1;
        if (answer is Answer.Break or Answer.RollAndBreak) range.Stick = new Vector2(0, side);
        if (answer is Answer.Roll or Answer.RollAndBreak) FightOperateController.Inst.TryAerobatic(side > 0 ? AerobaticType.RollRight : AerobaticType.RollLeft);
        if (answer is Answer.Decoy) range.Player.OnDecoyFire();
    }

    /// <summary>A unit vector up to some degrees off a direction.</summary>
    Vector3 Scatter(Vector3 direction, float degrees) =>
        Vector3.Transform(Vector3.UnitZ, Mathx.LookRotation(direction) * Mathx.Euler(new Vector3(random.InCircle * degrees, 0)));
}
