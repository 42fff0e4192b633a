namespace Gallery;

/// <summary>Moves by W A S D, up and down by E and Q, faster with shift; the right mouse button looks around.</summary>
public sealed class FreeFlight : SceneBehaviour
{
    public float Speed { get; set; } = 10;

    protected override void OnUpdate()
    {
        if (EventSystem.IsTyping) return;
        var way = new Vector3(Axis(Key.D, Key.A), Axis(Key.E, Key.Q), Axis(Key.W, Key.S));
        Transform.Translate(way * (Speed * (Input.IsDown(Key.LeftShift) ? 10 : 1) * Time.UnscaledDelta));
        if (Input.WasPressed(MouseButton.Right) && !EventSystem.IsOverInterface()) Input.IsPointerCaptured = true;
        if (Input.WasReleased(MouseButton.Right)) Input.IsPointerCaptured = false;
        if (!Input.IsPointerCaptured) return;
        var angles = Transform.Euler + new Vector3(-Input.PointerMove.Y, Input.PointerMove.X, 0) * 0.15f;
        Transform.Euler = angles with { Z = 0 };
    }

    static float Axis(Key plus, Key minus) => (Input.IsDown(plus) ? 1 : 0) - (Input.IsDown(minus) ? 1 : 0);
}
