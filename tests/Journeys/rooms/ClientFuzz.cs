using Nexo;
using Servers;
using Zarn;
using Zarn.QX4;
using Table = System.Collections.Generic.Dictionary<byte, object?>;

namespace QX4.Tests.Battle;

/// <summary>Records the events of a real battle, and then feeds the running client random ones and mutations of those.</summary>
sealed class ClientFuzz(int seed)
{
    const int EventsPerFrame = 200;

    /// <summary>They end the battle or load another, so they come only in the last hundredth of a run.</summary>
    static readonly byte[] finalCodes = [PlaneEventCode.StartLoadBattlefield, PlaneEventCode.GameOver, PlaneEventCode.GameOverAndPostResult];

    readonly Mutator mutator = new(seed);
    readonly List<(byte Code, object? Content)> samples = [];

    /// <summary>What was thrown in the frames between the events. The dispatcher itself must not throw at all.</summary>
    public HashSet<string> Failures { get; } = [];

    public void Run(int events, Action<int>? afterEachTenth = null)
    {
        Record();
        Log.Failed += OnFailure;
        for (var sent = 1; sent <= events; sent++)
        {
            var (code, content) = Next();
            if (sent < events * 0.99 && finalCodes.Contains(code)) code = PlaneEventCode.UpdateBattleState;
            RoomClient.CallEvent(code, new() { [RoomClient.ContentKey] = content }, sender: mutator.Random.Next(10) == 0 ? 2 : 0);
            if (sent % EventsPerFrame == 0) Engine.Step();
            if (sent % (events / 10) == 0) afterEachTenth?.Invoke(sent);
        }

        Engine.StepFor(1);
        Log.Failed -= OnFailure;
    }

    void OnFailure(Exception error) => Failures.Add(error.ToString());

    void Record()
    {
        void Keep(byte code, Table parameters, int sender) => samples.Add((code, parameters[RoomClient.ContentKey]));

        RoomClient.EventReceived += Keep;
        RoomGame.Enter(GameMode.NEXO_VER_4V4);
        var enemy = RoomGame.Battlefield.OtherUnits[0];
        RoomGame.ShootDown(enemy, RoomGame.Own);
        RoomGame.Crash(RoomGame.Own);
        RoomGame.Until(() => RoomGame.IsFlying && enemy.IsAlive && enemy.DieCount > 0);
        RoomClient.EventReceived -= Keep;

        // A lone player drives every plane, so one is given to another player, whose shots are then replayed.
        var units = (Table[])samples.Find(sample => sample.Code == PlaneEventCode.UnitJoinBattlefield).Content!;
        var remote = units.Single(unit => unit.GetInt(CloudMsgKey.HashCode) == enemy.HashCode);
        remote[CloudMsgKey.ActorNr] = 2;
        var shot = new Table
        {
            [CloudMsgKey.HashCode] = enemy.HashCode,
            [CloudMsgKey.AttackerHashCode] = enemy.HashCode,
            [CloudMsgKey.TargetHashCode] = RoomGame.Own.HashCode,
            [CloudMsgKey.FireId] = 1,
            [CloudMsgKey.WeaponId] = 1,
            [CloudMsgKey.ColorSmokeId] = 1,
            [CloudMsgKey.IsCannonPressed] = true,
            [CloudMsgKey.CannonLeftTime] = 1f,
        };
        foreach (var code in (byte[])[PlaneEventCode.CannonFire, PlaneEventCode.MissileFire, PlaneEventCode.DecoyFire, PlaneEventCode.ReleaseColorSmoke, PlaneEventCode.SetMissileTargetNull])
            samples.Add((code, shot));

        samples.Add((PlaneEventCode.RoundReset, units[..2]));
        samples.Add((PlaneEventCode.SwitchWeapon, units[0]));
        samples.Add((PlaneEventCode.GameOver, new Table { [CloudMsgKey.GameOverContent] = """{ "players": [] }""" }));

        // Replayed as they are, nearly all updates would be dropped as stale.
        foreach (var entry in samples.Select(sample => sample.Content).OfType<Table[]>().SelectMany(entries => entries)) entry.Remove(CloudMsgKey.Sequence);
    }

    (byte Code, object? Content) Next()
    {
        var (code, content) = mutator.Pick(samples);
        return mutator.Random.Next(10) switch
        {
            0 => ((byte)mutator.Random.Next(256), mutator.AnyValue()),
            1 => ((byte)mutator.Random.Next(110), content),
            2 => (code, content),
            _ => (code, mutator.MutateValue(content)),
        };
    }
}
