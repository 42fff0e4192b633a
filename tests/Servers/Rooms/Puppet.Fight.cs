using RoomProtocol;
using RoomServer;
using Table = System.Collections.Generic.Dictionary<byte, object?>;

namespace Servers;

// What a puppet does in a battle.
public sealed partial class Puppet
{
    const byte CannonHit = 1;
    const byte Terrain = 8;

    static readonly byte[] planeState = new byte[33];

    int fireId;

    /// <summary>The hash code of its own plane.</summary>
    public int Own => Units.First(unit => unit.Value.Required<int>(Key.ActorNr) == ActorNumber).Key;

    /// <summary>Its own plane and, for the master, the AI planes.</summary>
    public IEnumerable<int> Driven => Units.Keys.Where(unit => Get<int>(unit, Key.ActorNr) is var actor && (actor == ActorNumber || (IsMaster && actor > 500)));

    public T? Get<T>(int hashCode, byte key) => Units[hashCode].Optional<T?>(key, default);

    public bool IsAlive(int hashCode) => Get<float>(hashCode, Key.HP) > 0;

    public int Kills(int hashCode) => Get<Dictionary<byte, int>>(hashCode, Key.KillCount)?.Values.Sum() ?? 0;

    public IEnumerable<int> EnemiesOf(int hashCode) =>
        Units.Keys.Where(other => other != hashCode && (Get<byte>(other, Key.Camp) != Get<byte>(hashCode, Key.Camp) || Get<byte>(other, Key.Camp) == 0));

    /// <param name="attacker">Null for its own plane.</param>
    public void Hit(int victim, float damage, int? attacker = null) => Raise(Code.ApplyDamage, Damage(victim, attacker ?? Own, CannonHit, damage));

    /// <summary>The report of a crash, which asks to be acknowledged.</summary>
    public Table Crash(int victim, int uniqueIndex) => new(Damage(victim, 0, Terrain, float.MaxValue))
    {
        [Key.DieCount] = Get<int>(victim, Key.DieCount),
        [Key.UniqueIndex] = uniqueIndex,
        [Key.NeedResponse] = true,
    };

    /// <summary>Streams a state of a plane's size for everything that it drives.</summary>
    public void Fly() => SendState(planeState, [.. Driven.Select(unit => Get<int>(unit, Key.ActorNr)).Select(actor => actor > 500 ? actor : actor * 10000 + 1)]);

    /// <summary>Every living plane that it drives fires a burst and hits one living enemy.</summary>
    public void Attack(float damage, Random random)
    {
        foreach (var shooter in Driven.Where(IsAlive).ToArray())
        {
            if (EnemiesOf(shooter).Where(IsAlive).ToArray() is not { Length: > 0 } enemies) continue;
            Raise(Code.CannonFire, new Table { [Key.HashCode] = shooter, [Key.FireId] = ++fireId, [Key.IsCannonPressed] = true, [Key.CannonLeftTime] = 5f });
            Hit(enemies[random.Next(enemies.Length)], damage, shooter);
        }
    }

    static Table Damage(int victim, int attacker, byte source, float damage) =>
        new() { [Key.HashCode] = victim, [Key.AttackerHashCode] = attacker, [Key.DamageSource] = source, [Key.Damage] = damage };
}
