namespace Zarn;

/// <summary>
/// Animates a marker's lock frame while a missile is locking: it moves from the centre of the screen to the marker, and shrinks, rotates and fades
/// in.
/// </summary>
public class LockRectMove : SceneBehaviour
{
    /// <summary>How many times the frame covers the screen's longer side at the start.</summary>
    const float ScreenCover = 4;

    [Stored] public RectTransform myRect;
    [Stored] public Image myImage;
    [Stored] public float startEulerZ = -120;
    [Stored] public float startAlpha;
    [Stored] public Vector3 endAnchorPos = new(0, 11, 0);

    Vector3 originScale;
    Vector3 startAnchorPos;
    float startScale;
    float startTime;
    float duration;
    bool isMoving;
    Action? onArrived;

    /// <summary>Starts the animation. If one is in progress, it is replaced and its callback isn't called.</summary>
    /// <param name="distance">Not used.</param>
    /// <param name="time">Seconds until the frame arrives and <paramref name="callback"/> runs.</param>
    public void StartMove(float distance, float time, Action? callback)
    {
        var size = myRect.Rect.Size;
        startScale = ScreenCover * (Screen.Width < Screen.Height ? Screen.Height / size.Y : Screen.Width / size.X);
        if (myImage.Canvas.OrNull() is { } canvas) myRect.Position = canvas.Transform.Position;
        startAnchorPos = myRect.AnchoredPosition3;
        startTime = Time.Now;
        duration = time;
        onArrived = callback;
        isMoving = true;
        Show(0);
    }

    /// <summary>Ends the animation immediately without its callback.</summary>
    public void ResetToNormal()
    {
        if (isMoving) Show(1);
        (isMoving, onArrived) = (false, null);
    }

    public void ChangeOriginScale(Vector3 newScale) => originScale = newScale;

    protected override void OnCreated()
    {
        myRect = myRect.OrNull() ?? RectTransform.Of(this);
        myImage = myImage.OrNull() ?? GetComponent<Image>()!;
        originScale = myRect.LocalScale;
    }

    protected override void OnUpdate()
    {
        if (!isMoving) return;
        if (Time.Now - startTime < duration)
        {
            Show((Time.Now - startTime) / duration);
            return;
        }

        var callback = onArrived;
        ResetToNormal();
        callback?.Invoke();
    }

    void Show(float progress)
    {
        var curves = CfgDataCollection.GetAnimationCfgData();
        myRect.AnchoredPosition3 = Vector3.Lerp(startAnchorPos, endAnchorPos, curves.LockRectEase_Move.Evaluate(progress));
        myRect.LocalScale = originScale * float.Lerp(startScale, 1, curves.LockRectEase_Scale.Evaluate(progress));
        myRect.LocalEuler = new Vector3(0, 0, float.Lerp(startEulerZ, 0, curves.LockRectEase_Rotate.Evaluate(progress)));
        myImage.Color = new Color(1, 1, 1, float.Lerp(startAlpha, 1, curves.LockRectEase_Fade.Evaluate(progress)));
    }
}
