namespace VistaExtend;

/// <summary>A progress bar that uses the fill amount of a filled image, or the width or height of any other graphic.</summary>
public class ProgressBar : SceneBehaviour
{
    [Stored] public Image? Image;
    [Stored] public Direction Direction;

    /// <summary>The size of a full bar; by default the image's.</summary>
    [Stored] public Vector2 Size;

    [Stored] protected float ProtectedValue = 1;

    public virtual float Value
    {
        get => ProtectedValue;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (float.IsNaN(value) || Mathx.Approximately(value, ProtectedValue)) return;
            ProtectedValue = value;
            Show(value);
        }
    }

    protected override void OnValidate()
    {
        OnCreated();
        if (Image.Exists() && Image.Kind != ImageKind.Filled) Size = Image.RectTransform.SizeDelta;
    }

    protected override void OnCreated()
    {
        if (!Image.Exists()) Image = GetComponent<Image>();
    }

    protected virtual void Show(float share)
    {
        if (!Image.Exists()) return;
        if (Image.Kind == ImageKind.Filled) Image.FillAmount = share;
        else Image.RectTransform.SizeDelta = Size * (Direction == Direction.Horizontal ? new Vector2(share, 1) : new Vector2(1, share));
    }
}
