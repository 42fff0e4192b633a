namespace ZarnGUI;

/// <summary>Restores the original aspect ratio of a framed picture, based on the length of one side.</summary>
public class VistaRectSizeAdapter : SceneBehaviour
{
    /// <summary>The picture's original size.</summary>
    [Stored] public Vector2 origionSize;

    /// <summary>The axis whose length stays.</summary>
    [Stored] public Axis mainAxis = Axis.Y;

    /// <summary>Offset on screens up to 16:9. Along the other axis it is limited to the part that the frame hides.</summary>
    [Stored] public Vector2 matchWidthOffset;

    /// <summary>The frame that clips the picture.</summary>
    [Stored] public RectTransform? maskRect;

    protected override void OnStart()
    {
        var _rectTransform = (RectTransform)Transform;
        var (main, cross) = mainAxis == Axis.X ? (0, 1) : (1, 0);
        var size = _rectTransform.Rect.Size[main] / origionSize[main] * origionSize[cross];
        _rectTransform.SetSize(cross, size);
        if (!CanvasScalerController.IsMatchWidth) return;

        var offset = matchWidthOffset;
        if (maskRect.Exists())
        {
            var slack = MathF.Max(0, (size - maskRect.Rect.Size[cross]) / 2);
            offset[cross] = Math.Clamp(offset[cross], -slack, slack);
        }

        _rectTransform.AnchoredPosition += offset;
    }
}
