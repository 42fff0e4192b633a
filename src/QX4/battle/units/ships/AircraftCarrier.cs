namespace Zarn;

/// <summary>A warship that launches AI planes.</summary>
public class AircraftCarrier : Warship
{
    /// <summary>The path from the catapult into the air, in local space.</summary>
    [Stored] public Vector3[] takeOffLocalPath = [];

    // Where planes are to be created. Both are taken once, in the carrier's first frame.
    public Vector3 PlaneStartPosition { get; private set; }
    public Vector3 PlaneStartEuler { get; private set; }

    /// <summary>Moves a plane along the take-off path. After that its own pilot flies it.</summary>
    public void TakeoffPlane(AIPlaneHierarchyKeeper? plane, float takeOffTime)
    {
        if (!plane.Exists() || takeOffLocalPath.Length == 0) return;
        plane.Transform.TweenPath(Array.ConvertAll(takeOffLocalPath, Transform.TransformPoint), takeOffTime, facesAhead: true)
            .SetEase(Ease.Linear).OnComplete(() => plane.ForbiddenAttackPlayer = false);
    }

    protected override void OnStart()
    {
        if (takeOffLocalPath.Length > 0) (PlaneStartPosition, PlaneStartEuler) = (Transform.TransformPoint(takeOffLocalPath[0]), Transform.Euler);
    }
}
