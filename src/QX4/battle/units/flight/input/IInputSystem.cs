namespace Zarn;

/// <summary>The pilot's hand: gives the flight model a stick.</summary>
public interface IInputSystem
{
    void Init(WorldObject player);

    /// <summary>Reads the devices for this frame.</summary>
    void DoUpdate();

    /// <summary>x is pitch (+ nose down), y turn (+ right), each from -1 to 1.</summary>
    Vector2 GetInput();

    void SetParams(float sensitivity, Vector2 maxAcceleration, int inputSmoothCacheCnt);

    /// <summary>The way the device is held now becomes level flight.</summary>
    void SetNeutralVector();

    Vector2 GetMaxAcceleration();

    /// <summary>Forgets what was smoothed.</summary>
    void Reset();
}
