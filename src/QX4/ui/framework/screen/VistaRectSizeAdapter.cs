namespace ZarnGUI;

/// <summary>Gives a framed part its painted shape back, by the length of one side.</summary>
public class VistaRectSizeAdapter : SceneBehaviour
{
    /// <summary>The size that it was painted with.</summary>
    [Stored] public Vector2 origionSize;

    /// <summary>The side that stays.</summary>
    [Stored] public Axis mainAxis = Axis.Y;

    /// <summary>Shift on screens up to 16:9; along the other side no further than the frame hides.</summary>
    [Stored] public Vector2 matchWidthOffset;

    /// <summary>The frame that cuts it.</summary>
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
