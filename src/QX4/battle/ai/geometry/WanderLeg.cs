namespace Zarn;

/// <summary>A short flight to a random point, which is over once the plane has passed the point.</summary>
readonly struct WanderLeg
{
    readonly Vector3 initDir2Tar;

    public WanderLeg(IAIPlaneEntity entity)
    {
        TargetPosition = AIUtils.CalcRandomTargetPoition(entity);
        initDir2Tar = TargetPosition - entity.AITrans.Position;
    }

    public Vector3 TargetPosition { get; }

    public bool IsPassedBy(Transform plane) => Vector3.Dot(TargetPosition - plane.Position, initDir2Tar) < 0;
}
