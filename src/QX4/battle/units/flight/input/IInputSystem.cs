namespace Zarn;

/// <summary>Provides the stick input for the flight model.</summary>
public interface IInputSystem
{
    void Init(WorldObject player);

    /// <summary>Reads the input devices for this frame.</summary>
    void DoUpdate();

    /// <summary>The stick input: x is pitch (+ nose down), y turn (+ right), each from -1 to 1.</summary>
    Vector2 GetInput();

    void SetParams(float sensitivity, Vector2 maxAcceleration, int inputSmoothCacheCnt);

    /// <summary>Calibrates tilt steering: the device's current position means level flight.</summary>
    void SetNeutralVector();

    Vector2 GetMaxAcceleration();

    /// <summary>Resets the smoothing.</summary>
    void Reset();
}
