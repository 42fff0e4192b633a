/// <summary>Keeps the canvas's reference width on screens up to 16:9, and its reference height on wider ones.</summary>
public class CanvasScalerController : SceneBehaviour
{
    public const float ReferenceWidth = 1920;
    public const float ReferenceHeight = 1080;

    const float WidestMatchingWidth = 16f / 9;

    public static bool IsMatchWidth => Aspect <= WidestMatchingWidth;

    /// <summary>The canvas's width in interface units.</summary>
    public static float ActiveWidth => IsMatchWidth ? ReferenceWidth : MathF.Ceiling(ReferenceHeight * Aspect);

    public static float ActiveHeight => IsMatchWidth ? MathF.Ceiling(ReferenceWidth * Screen.Height / Screen.Width) : ReferenceHeight;

    static float Aspect => (float)Screen.Width / Screen.Height;

    public void SetScaler()
    {
        var scaler = GetComponent<CanvasScaler>();
        if (!scaler.Exists()) return;
        scaler.Match = IsMatchWidth ? 0 : 1;
        scaler.Refresh();
    }

    protected override void OnCreated() => SetScaler();
}
