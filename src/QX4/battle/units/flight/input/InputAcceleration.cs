namespace Zarn;

/// <summary>Steering by tilting the device relative to its position at the start.</summary>
public class InputAcceleration
{
    public float sensitivity = 1;
    public Vector2 maxAcceleration = new(0.3946309f, 0.4369127f); // tilt that is a full stick, in g
    public Vector2 currentAcceleration;
    public int inputSmoothCacheCnt = 6;
    Vector3 cacheResult;

    /// <summary>The device's axis for turning; zero if it is unknown.</summary>
    public Vector3 Ax { get; set; }

    /// <summary>The device's axis for pitch.</summary>
    public Vector3 Az { get; set; }

    public void SetParams(float sensitivity, Vector2 maxAcceleration, int inputSmoothCacheCnt)
    {
        this.sensitivity = sensitivity;
        this.maxAcceleration = maxAcceleration;
        this.inputSmoothCacheCnt = inputSmoothCacheCnt;
    }

    public void DoUpdate() => currentAcceleration = Vector2.Clamp(GetAcceleration(), -Vector2.One, Vector2.One);

    public Vector2 GetAcceleration()
    {
        var tilt = StripNoise(Input.Acceleration);
        var pitch = Vector3.Dot(tilt, Az) * (ProfileProxyCache.LocalUserProfile_IsRevertY ? 1 : -1);
        return sensitivity * new Vector2(pitch, Vector3.Dot(tilt, Ax)) / maxAcceleration;
    }

    public Vector3 StripNoise(Vector3 reading) =>
        cacheResult = (cacheResult * (inputSmoothCacheCnt - 1) + reading) / inputSmoothCacheCnt;

    public void SetNeutralVector()
    {
        var down = Input.Acceleration;
        Az = Mathx.Normalize(Vector3.Cross(down, Vector3.UnitX));
        Ax = Mathx.Normalize(Vector3.Cross(Az, down));
    }

    public void ResetInput()
    {
        currentAcceleration = default;
        cacheResult = default;
    }
}
