namespace OrrinEngine;

/// <summary>Scales the canvas on its object with the screen, so that layouts are made for one size only.</summary>
[ExecutionOrder(StepOrder.First)]
public sealed class CanvasScaler : SceneBehaviour
{
    [Stored]
    public Vector2 ReferenceResolution { get; set; } = new(1920, 1080);

    /// <summary>0 keeps the reference width, 1 the reference height; in between both give way.</summary>
    [Stored]
    public float Match { get; set; } = 1;

    /// <summary>The scale for a screen of that size.</summary>
    public static float GetScale(Vector2 screen, Vector2 reference, float match) =>
        MathF.Pow(screen.X / reference.X, 1 - match) * MathF.Pow(screen.Y / reference.Y, match);

    /// <summary>Brings the canvas in line with the screen now; happens by itself once a frame.</summary>
    public void Refresh()
    {
        var canvas = GetComponent<Canvas>();
        if (!canvas.Exists() || canvas.Mode == CanvasMode.World) return;
        canvas.ScaleFactor = GetScale(canvas.PixelSize, ReferenceResolution, Match);
    }

    protected internal override void OnCreated() => Refresh();

    protected internal override void OnEnabled() => Refresh();

    protected internal override void OnUpdate() => Refresh();
}
