/// <summary>The radar during the search for a match. Each point twinkles when the sweep passes it.</summary>
public class MatchRadarController : SceneBehaviour
{
    /// <summary>Seconds for which the sweep counts as over a point.</summary>
    const float SweepSeconds = 0.2f;

    [Stored] public RotateWorldObject rotateGo;
    [Stored] public RadarPointTwinkling[] twinklingArr = [];

    float lapTime;
    float intervalTime; // seconds into this lap

    protected override void OnCreated()
    {
        foreach (var point in twinklingArr) point.OrNull()?.Init(rotateGo.Speed);
        lapTime = rotateGo.GetLapUseTime();
    }

    protected override void OnEnabled() => intervalTime = 0;

    protected override void OnUpdate()
    {
        intervalTime = (intervalTime + Time.Delta) % lapTime; // dropping the rest of the frame would let the sweep run ahead
        foreach (var point in twinklingArr)
            if (point.Exists() && point.PlayTime < intervalTime && intervalTime < point.PlayTime + SweepSeconds)
                point.PlayTween();
    }
}
