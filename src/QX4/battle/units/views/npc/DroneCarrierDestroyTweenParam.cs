namespace Zarn;

/// <summary>How a piece of the drone carrier's wreck moves. Places and angles are local, times in seconds.</summary>
public sealed class DroneCarrierDestroyTweenParam
{
    [Stored] public Transform? moveTrans;
    [Stored] public Vector3 targetPos;
    [Stored] public float moveTime;
    [Stored] public Transform? rotateTrans;
    [Stored] public Vector3 targetEuler;
    [Stored] public float rotateTime;
}
