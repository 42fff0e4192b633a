namespace OrrinEngine;

/// <summary>Scales its canvas with the screen, so that layouts need to be made for one size only.</summary>
[ExecutionOrder(StepOrder.First)]
public sealed class CanvasScaler : SceneBehaviour
{
    [Stored]
    public Vector2 ReferenceResolution { get; set; } = new(1920, 1080);

    /// <summary>Which reference size is kept: 0 the width, 1 the height, and values in between a mixture.</summary>
    [Stored]
    public float Match { get; set; } = 1;

    /// <summary>Computes the scale factor for a screen size.</summary>
    public static float GetScale(Vector2 screen, Vector2 reference, float match) =>
        MathF.Pow(screen.X / reference.X, 1 - match) * MathF.Pow(screen.Y / reference.Y, match);

    /// <summary>Applies the scale now. This happens once a frame anyway.</summary>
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
