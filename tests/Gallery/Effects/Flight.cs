namespace Gallery.Effects;

/// <summary>Flies ahead and turns steadily.</summary>
public sealed class Flight : SceneBehaviour
{
    /// <summary>Metres a second.</summary>
    public float Speed { get; set; } = 220;

    /// <summary>Degrees a second, to the right.</summary>
    public float Turn { get; set; }

    protected override void OnUpdate()
    {
        Transform.Rotation = Mathx.Euler(0, Turn * Time.Delta, 0) * Transform.Rotation;
        Transform.Position += Transform.Forward * (Speed * Time.Delta);
    }
}
