using System.Runtime;
using Zarn;

namespace Benchmarks;

/// <summary>Tells for each frame of a battle what has happened in it.</summary>
sealed class BattleWatch
{
    Happenings happened;
    int bullets;
    int missiles;
    int decoys;
    long methods;

    public BattleWatch()
    {
        Messenger<int, int>.AddListener("ApplyDamage", (_, _) => happened |= Happenings.Hit);
        RoomClient.EventReceived += (_, _, _) => happened |= Happenings.RoomEvent;
        Messenger<UnitManager>.AddListener("UnitDestroy", _ => happened |= Happenings.Kill);
        Messenger<UnitManager>.AddListener("UnitInit", _ => happened |= Happenings.Spawn);
    }

    /// <summary>What has happened since the last call.</summary>
    public Happenings Take()
    {
        NoteMore(ref bullets, GenericPoolManager<BulletMove>.Inst.ActiveCount, Happenings.Shot);
        NoteMore(ref missiles, GenericPoolManager<MissileTrace>.Inst.ActiveCount, Happenings.Launch);
        NoteMore(ref decoys, GenericPoolManager<DecoyOne>.Inst.ActiveCount, Happenings.Flare);
        foreach (var missile in BattleContext.GetMissileList())
            if (missile.FlyTime <= Time.Delta) happened |= Happenings.Launch; // one may have ended in the same frame

        NoteFirstUse();
        var taken = happened;
        happened = Happenings.None;
        return taken;
    }

    /// <summary>Code that runs for the first time is compiled then, and fills its tables.</summary>
    void NoteFirstUse()
    {
        var now = JitInfo.GetCompiledMethodCount(currentThread: true);
        if (now > methods) happened |= Happenings.FirstUse;
        methods = now;
    }

    void NoteMore(ref int before, int now, Happenings happening)
    {
        if (now > before) happened |= happening;
        before = now;
    }
}
