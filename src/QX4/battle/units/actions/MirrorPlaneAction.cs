using Zarn.QX4;

namespace Zarn;

/// <summary>A plane that another player flies.</summary>
public class MirrorPlaneAction : PlaneActionBase
{
    public static float MeasureSpeedInterval = 0.1f; // seconds

    float _nowSpeed;
    float _lastMeasureSpeedTime;
    Vector3 _lastPosition;

    /// <summary>Measured from its way; its normal speed while it stands still.</summary>
    public override float GetSpeed() => MathF.Abs(_nowSpeed) < 0.01f ? PlaneProperty?.NormalSpeed ?? 0 : _nowSpeed;

    /// <summary>Shows the salvo that the other client has released.</summary>
    public void DecoyFire(Dictionary<byte, object?> fireData) => DecoyFire_Base();

    public void ReleaseColorSmoke(Dictionary<byte, object?> fireData) => ReleaseColorSmoke_Base(
        fireData.GetInt(CloudMsgKey.ColorSmokeId),
        fireData.GetInt(CloudMsgKey.ColorSmokeReleaseResult),
        fireData.GetFloat(CloudMsgKey.CannonLeftTime));

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (Time.Now - _lastMeasureSpeedTime <= MeasureSpeedInterval) return;
        var position = Transform.Position;
        _nowSpeed = Vector3.Distance(position, _lastPosition) / MeasureSpeedInterval;
        (_lastMeasureSpeedTime, _lastPosition) = (Time.Now, position);
    }
}
