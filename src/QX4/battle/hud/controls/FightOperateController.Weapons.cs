namespace Zarn;

/// <summary>Firing weapons.</summary>
public partial class FightOperateController
{
    /// <summary>Seconds at the start of the plane's entry in which it can't fire missiles.</summary>
    const float SafeEntrySeconds = 2;

    readonly Queue<(string Message, int Frame)> presses = new(4);

    public void ShootingCannon()
    {
        if (!TimeEx.IsPaused) Tell("CannonPress", true);
    }

    /// <summary>Releases the cannon's trigger. This also works during a pause.</summary>
    public void CancelShootingCannon() => Tell("CannonPress", false);

    public void LaunchMissile()
    {
        if (!EnterAnimMgr.IsAnimPlaying || EnterAnimMgr.Inst.PlayedTime >= SafeEntrySeconds) TellInNextFrame("MissileFire1");
    }

    public void LaunchMissileGr() => TellInNextFrame("MissileFire2");

    public void LaunchDecoy() => TellInNextFrame("DecoyFire");

    /// <summary>Requests a dog fight.</summary>
    public void Dfm()
    {
        if (!EnterAnimMgr.IsAnimPlaying) Tell("DfmBtn");
    }

    protected override void OnUpdate()
    {
        while (presses.TryPeek(out var press) && press.Frame < Time.FrameCount) Tell(presses.Dequeue().Message);
    }

    void TellInNextFrame(string message)
    {
        if (!TimeEx.IsPaused) presses.Enqueue((message, Time.FrameCount));
    }
}
