namespace Zarn;

/// <summary>Starts and ends the dog-fight mode, in which <see cref="DFMStateMachine"/> steers the plane towards the locked target.</summary>
public partial class PlayerPlaneAction
{
    /// <summary>Seconds to something solid, below which no dog fight begins: it would end at once, because the pilot has to turn away.</summary>
    const float SecondsForDogFight = DFMFollowState.SecondsToTurnAway + 1.5f;

    /// <summary>How far aside a target may be after a second: the plane turns by some 30° until then, and the ring reaches 25° farther.</summary>
    const float DegreesAsideInASecond = 55;

    /// <summary>How far a target may be off the nose, and the plane off the target's tail, to be right behind it.</summary>
    const float DegreesOffTail = 30;

    DFMStateMachine? dfmStateMachine;

    public bool IsDfmFollow => dfmStateMachine.Exists() && dfmStateMachine.IsDfmFollow;

    /// <summary>
    /// True if a dog fight is possible: an air target is locked, close enough and not about to fly past, the way to it is free for a while, and the player
    /// neither flies a manoeuvre nor looks around.
    /// </summary>
    public bool CanDFM => dfmStateMachine.Exists() && !CameraManager.IsCameraActive(CameraType.SecCam) && WhyNoDogFight == null;

    /// <summary>The text key that says what a dog fight lacks; null if nothing.</summary>
    string? WhyNoDogFight =>
        LockedTarget.OrNull() is not { } target ? "DFMMsg1"
        : SqrDistanceTo(target) >= DFMStateMachine.DfmSqrDis ? "DFMMsg2"
        : IsAerobatic ? "DFMMsg4"
        : LeadsIntoObstacle(target) ? "DFMMsg3" // also near a turret, which nobody can get behind
        : FliesPast(target) ? "DFMMsg5"
        : null;

    void OnDfmButton()
    {
        if (DFMStateMachine.IsRunning)
            Messenger.Broadcast("DfmExit", MessengerMode.DontRequireListener);
        else if (CanDFM)
            Messenger.Broadcast("DfmBegin", MessengerMode.DontRequireListener);
        else if (TextManager.Exist)
            TextManager.Inst.ShowDFMTip(LanguageManager.GetValue(WhyNoDogFight ?? "DFMMsg2"));
    }

    /// <summary>
    /// True if a target will be out of the ring before the plane can turn to it, so that a dog fight would end at once. Whoever is right behind a target
    /// has nothing to turn to, even if he is about to overtake it.
    /// </summary>
    bool FliesPast(Transform target)
    {
        var towards = target.Position - Transform.Position;
        if (Mathx.Angle(towards, Transform.Forward) < DegreesOffTail && Mathx.Angle(towards, target.Forward) < DegreesOffTail) return false;
        var speed = target.GetComponent<UnitManager>().OrNull()?.GetSpeed() ?? 0;
        var way = target.Position + target.Forward * speed - (Transform.Position + Transform.Forward * GetSpeed()); // in a second
        return Mathx.Angle(way, Transform.Forward) > DegreesAsideInASecond;
    }

    /// <summary>True if the way to a target soon ends at something solid, which can be the target itself.</summary>
    bool LeadsIntoObstacle(Transform target)
    {
        var (place, velocity) = (Transform.Position, Mathx.Normalize(target.Position - Transform.Position) * GetSpeed());
        return CollisionCourse.LeadsIntoObstacle(place.X, place.Y, place.Z, velocity.X, velocity.Y, velocity.Z, SecondsForDogFight);
    }

    void OnUnitDestroy(UnitManager unit)
    {
        if (DFMStateMachine.IsRunning && unit.Transform == LockedTarget) Messenger.Broadcast("DfmExit", MessengerMode.DontRequireListener);
    }
}
