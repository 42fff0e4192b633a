namespace Zarn;

/// <summary>
/// Steering by tilting the device, independent of the player's settings. The game uses <see cref="InputSystemQX"/>; scripts can select this class.
/// </summary>
[PublicApi]
public class TiltInputSystem : IInputSystem
{
    public readonly InputAcceleration inputAcceleration = new();

    public void Init(WorldObject player) { }

    public void DoUpdate() => inputAcceleration.DoUpdate();

    public Vector2 GetInput() => inputAcceleration.currentAcceleration;

    public void SetParams(float sensitivity, Vector2 maxAcceleration, int inputSmoothCacheCnt) =>
        inputAcceleration.SetParams(sensitivity, maxAcceleration, inputSmoothCacheCnt);

    public void SetNeutralVector() => inputAcceleration.SetNeutralVector();

    public Vector2 GetMaxAcceleration() => inputAcceleration.maxAcceleration;

    public void Reset() => inputAcceleration.ResetInput();
}
