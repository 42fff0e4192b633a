namespace Zarn;

// Sailing along a path. Ships of a fleet are moved by their WarshipLeader instead.
public partial class Warship
{
    /// <summary>Broadcast with the ship "BC" when it has reached the end of its path.</summary>
    public const string MSG_WarshipDocked = "WarshipDocked";

    readonly List<Vector3> pathList = [];
    Tween? moveTweener;
    bool tweenerPaused;

    /// <summary>Delays a new path until the naval battle has created its enemies.</summary>
    public virtual bool NeedPauseMoveWhenDramaPlay => true;

    public void AddPathPoint(float x, float y, float z) => pathList.Add(new Vector3(x, y, z));

    public void ClearPath() => pathList.Clear();

    /// <summary>Moves the ship through all points at constant speed. Does nothing without points.</summary>
    public void MovePath(float totalSec)
    {
        if (pathList.Count == 0) return;
        moveTweener?.Kill();
        moveTweener = Transform.TweenPath([.. pathList], totalSec, facesAhead: true).SetEase(Ease.Linear).OnKill(() => moveTweener = null).OnComplete(Arrive);
        if (!NeedPauseMoveWhenDramaPlay) return;
        PauseMove();
        tweenerPaused = true;
    }

    public void PauseMove() => moveTweener?.Pause();

    public void ResumeMove()
    {
        moveTweener?.Play();
        tweenerPaused = false;
    }

    public void KillMoveTweener()
    {
        moveTweener?.Kill();
        ClearPath();
    }

    void Arrive()
    {
        if (warshipCode == "BC") Messenger<Warship>.Broadcast(MSG_WarshipDocked, this, MessengerMode.DontRequireListener);
    }
}
