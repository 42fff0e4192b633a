namespace Zarn;

/// <summary>The movement of one piece of the drone carrier's wreck. Positions and angles are local, times in seconds.</summary>
public sealed class DroneCarrierDestroyTweenParam
{
    [Stored] public Transform? moveTrans;
    [Stored] public Vector3 targetPos;
    [Stored] public float moveTime;
    [Stored] public Transform? rotateTrans;
    [Stored] public Vector3 targetEuler;
    [Stored] public float rotateTime;
}
