namespace Zarn;

/// <summary>Dims the screen except for a rectangular hole, and blocks all clicks except those on the target widget.</summary>
public class TutorialAreaMask : Graphic, IRaycastFilter
{
    /// <summary>The widget that can be clicked, together with its direct children, wherever the hole is.</summary>
    [Stored] public RectTransform? targetRect;

    /// <summary>The hole's centre in the mask's local space.</summary>
    [Stored] public Vector2 center;

    [Stored] public Vector2 size;

    /// <summary>Shows the mask. Movements of up to one unit are ignored, so that the hole doesn't jitter. Without a target there is no hole.</summary>
    public void UpdateClickableArea(RectTransform? newTargetRect, float centerX, float centerY, float sizex, float sizey)
    {
        Enabled = true;
        var (newCenter, newSize) = (new Vector2(centerX, centerY), new Vector2(sizex, sizey));
        if (!newTargetRect.Exists())
        {
            targetRect = null;
            center = default;
            size = default;
        }
        else if (newTargetRect != targetRect || Vector2.DistanceSquared(center, newCenter) > 1 || Vector2.DistanceSquared(size, newSize) > 1)
        {
            targetRect = newTargetRect;
            center = newCenter;
            size = newSize;
        }

        MarkAllDirty();
    }

    public void ClearMask() => Enabled = false;

    public bool IsRaycastLocationValid(Vector2 screenPoint, Camera? camera)
    {
        if (!targetRect.Exists()) return true;
        if (targetRect.ContainsScreenPoint(screenPoint, camera)) return false;
        for (var i = 0; i < targetRect.ChildCount; i++)
            if (targetRect.Child(i).GetComponent<Graphic>().OrNull() is { RaycastTarget: true } child && child.RectTransform.ContainsScreenPoint(screenPoint, camera))
                return false;

        return true;
    }

    protected override void BuildMesh(MeshBuilder mesh)
    {
        var (min, max) = (RectTransform.Rect.Min, RectTransform.Rect.Max);
        var (low, high) = (center - size / 2, center + size / 2);
        Add(min.X, min.Y, low.X, max.Y);
        Add(low.X, high.Y, high.X, max.Y);
        Add(high.X, min.Y, max.X, max.Y);
        Add(low.X, min.Y, high.X, low.Y);

        void Add(float left, float bottom, float right, float top) => mesh.AddQuad(new Vector2(left, bottom), new Vector2(right, top), Color, default, default);
    }
}
