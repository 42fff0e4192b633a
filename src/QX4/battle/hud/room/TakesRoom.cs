namespace Zarn;

/// <summary>A part of the HUD that markers and arrows keep clear of, such as a message.</summary>
[ExecutionOrder(StepOrder.Hud)]
public class TakesRoom : SceneBehaviour
{
    const float LeastAlpha = 0.1f;

    static readonly List<TakesRoom> shown = [];

    [Stored] public HudKind Kind = HudKind.Message;

    /// <summary>The size of the area in canvas units. By default it is that of the part's rectangle.</summary>
    [Stored] public Vector2 Size;

    /// <summary>The middle of an area that has a size of its own, relative to the part.</summary>
    [Stored] public Vector2 Offset;

    /// <summary>Takes the places of all visible parts.</summary>
    public static void TakeAll(HudRoom room, TargetRectMgr markers)
    {
        foreach (var part in shown)
            if (part.Find(out var alpha).OrNull() is { } canvas && alpha > LeastAlpha)
                room.Take(part.AreaIn(markers, canvas), part.Kind);
    }

    /// <summary>The part's area among the markers, in canvas units from the picture's middle.</summary>
    protected Rect AreaIn(TargetRectMgr markers) => Find(out _).OrNull() is { } canvas ? AreaIn(markers, canvas) : default;

    protected override void OnEnabled() => shown.Add(this);

    protected override void OnDisabled() => shown.Remove(this);

    Rect AreaIn(TargetRectMgr markers, Canvas canvas)
    {
        var camera = canvas.Camera;
        var rect = Size == default ? ((RectTransform)Transform).Rect : new Rect(Offset - Size / 2, Size);
        var (min, max) = (PlaceOf(rect.Min), PlaceOf(rect.Max));
        return new Rect(min, max - min);

        Vector2 PlaceOf(Vector2 corner)
        {
            var point = Transform.TransformPoint(new Vector3(corner, 0));
            if (camera.Exists()) point = camera.WorldToScreenPoint(point);
            return markers.GetLocalPosition(new Vector2(point.X, point.Y));
        }
    }

    /// <summary>Finds the part's canvas and opacity. Both can change: the cockpit takes the flight figures to its glass.</summary>
    Canvas? Find(out float alpha)
    {
        alpha = 1;
        for (Transform? part = Transform; part.Exists(); part = part.Parent)
        {
            var components = part.WorldObject.Components;
            for (var i = 0; i < components.Count; i++)
            {
                if (components[i] is CanvasGroup group) alpha *= group.Alpha;
                else if (components[i] is Canvas canvas) return canvas;
            }
        }

        return null;
    }

    [ResetState]
    static void Reset() => shown.Clear();
}
