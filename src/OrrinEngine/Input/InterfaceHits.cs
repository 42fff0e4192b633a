namespace OrrinEngine;

/// <summary>Finds what a pointer is over.</summary>
static class InterfaceHits
{
    /// <summary>The object of the topmost graphic at a screen position that accepts pointers.</summary>
    public static WorldObject? Top(Vector2 point) => Top(point, out _);

    /// <param name="camera">The camera of the canvas that was hit; null for an overlay.</param>
    public static WorldObject? Top(Vector2 point, out Camera? camera)
    {
        camera = null;
        WorldObject? top = null;
        var topDepth = float.NegativeInfinity;
        for (var i = Canvas.All.Count - 1; i >= 0; i--)
        {
            var canvas = Canvas.All[i];
            var eye = CameraOf(canvas);
            var depth = canvas.Mode == CanvasMode.Overlay ? float.PositiveInfinity : eye.Exists() ? eye.Depth : float.NegativeInfinity;
            if (depth <= topDepth || !CanSee(canvas, eye, point)) continue;
            var hit = TopOf(canvas, eye, point);
            if (!hit.Exists()) continue;
            top = hit;
            topDepth = depth;
            camera = eye;
        }

        return top;
    }

    /// <summary>The centre of an interface part in screen pixels.</summary>
    public static Vector2 ScreenCenter(RectTransform part)
    {
        var center = part.TransformPoint(new Vector3(part.Rect.Center, 0));
        var canvas = part.WorldObject.GetComponentInParent<Canvas>();
        var eye = canvas.Exists() ? CameraOf(canvas.Root) : null;
        if (eye.Exists()) center = eye.WorldToScreenPoint(center);
        return new Vector2(center.X, center.Y);
    }

    static Camera? CameraOf(Canvas canvas) =>
        canvas.Mode == CanvasMode.Overlay ? null : canvas.Camera.OrNull() ?? Camera.Main;

    /// <summary>A camera that is off or draws into a texture brings nothing to the screen.</summary>
    static bool CanSee(Canvas canvas, Camera? eye, Vector2 point) =>
        canvas.Mode == CanvasMode.Overlay || (eye.Exists() && eye.IsOn && !eye.Target.Exists() && eye.PixelRect.Contains(point));

    static WorldObject? TopOf(Canvas canvas, Camera? eye, Vector2 point)
    {
        var graphics = canvas.Graphics;
        for (var i = graphics.Count - 1; i >= 0; i--)
            if (graphics[i].OrNull() is { RaycastTarget: true, IsCulled: false } graphic && graphic.Raycast(point, eye))
                return graphic.WorldObject;

        return null;
    }
}
