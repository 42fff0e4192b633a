namespace Zarn;

/// <summary>A row of the legacy brain's manoeuvre table: when it may choose a manoeuvre, and how it flies it.</summary>
public class AIMoveStateParam
{
    public const int DIS_FLAG_NEAR = 1;
    public const int DIS_FLAG_MID = 2;
    public const int DIS_FLAG_FAR = 3;
    public const int TREND_DEF = 0;
    public const int TREND_NEAR = -1;
    public const int TREND_FAR = 1;

    public AIMoveStateType msType;
    public float minHeight;
    public float maxHeight;
    public float minDis;
    public float maxDis;
    public int[]? area; // where the target may lie; 0 is everywhere
    public float speedScale;
    public int disFlag;
    public int trend;
    public int rotFlag; // 1: turn from the line between target and plane, else from the target's heading
    public int relFlag; // 1: behind the target rotAtBak counts
    public Vector3 rotAtFwd; // degrees
    public Vector3 rotAtBak;
    public float[]? sustains; // seconds to choose from
    public AIMoveStateType symStateType; // the same to the other side
    public bool keepTrend;
    public int dirFlag; // the side it turns to

    public bool IsInValidHeight(float currentY) => minHeight <= currentY && currentY <= maxHeight;

    /// <param name="sqrtDis">The squared distance to the target.</param>
    public bool IsInValidDis(float sqrtDis)
    {
        var (lowest, highest) = (minDis * minDis, maxDis * maxDis);
        return (float.IsInfinity(lowest) || lowest <= sqrtDis) && (float.IsInfinity(highest) || sqrtDis <= highest);
    }

    public bool IsInValidArea(int _area) => _area == 0 || area == null || area.Contains(_area) || area.Contains(0);

    public override string ToString() =>
        $"[AIMoveStateParam: msType={msType}, minHeight={minHeight}, maxHeight={maxHeight}, minDis={minDis}, maxDis={maxDis}, area={area}, " +
        $"speedScale={speedScale}, disFlag={disFlag}, trend={trend}, rotFlag={rotFlag}, relFlag={relFlag}, rotAtFwd={rotAtFwd}, " +
        $"rotAtBak={rotAtBak}, sustains={sustains}, symStateType={symStateType}, keepTrend={keepTrend}, dirFlag={dirFlag}]";
}
