namespace Zarn;

/// <summary>How a piece of the drone carrier's wreck moves. Places and angles are local, times in seconds.</summary>
public record struct DroneCarrierDestroyTweenParam(
    Transform? moveTrans, Vector3 targetPos, float moveTime, Transform? rotateTrans, Vector3 targetEuler, float rotateTime);
