using Zarn;

namespace ZarnGUI;

/// <summary>Keeps several rectangles clear of a display's notch, with a padding of its own.</summary>
public class ScreenPadding : SceneBehaviour
{
    [Stored] public List<PaddingData> posList = [];

    [Stored] bool reAdapt;

    ScreenOrientation deviceOrientation;

    /// <summary>Applies the padding again when the phone is turned over.</summary>
    public bool ReAdapt
    {
        get => reAdapt;
        set
        {
            if (reAdapt == value) return;
            reAdapt = value;
            PaddingSet();
        }
    }

    /// <summary>The padding. Changes take effect at the next <see cref="PaddingSet"/>.</summary>
    [Stored] public RectOffset Padding { get; set; }

    public void PaddingSet()
    {
        if (!Host.IsPlaying) return;
        foreach (var part in posList)
        {
            if (CanvasPaddingHelper.IsFringeScreen) part.PaddingSet(Padding);
            else part.Reset();
        }
    }

    protected override void OnCreated()
    {
        deviceOrientation = Screen.Orientation;
        foreach (var part in posList) part.Init();
        Enabled = true;
    }

    protected override void OnEnabled()
    {
        PaddingSet();
        AppSettings.OnDisplaysUpdated += OnDisplaysUpdated;
    }

    protected override void OnDisabled() => AppSettings.OnDisplaysUpdated -= OnDisplaysUpdated;

    protected override void OnUpdate()
    {
        if (!reAdapt || !CanvasPaddingHelper.IsLandscape || Screen.Orientation == deviceOrientation) return;
        deviceOrientation = Screen.Orientation;
        PaddingSet();
    }

    void OnDisplaysUpdated()
    {
        CanvasPaddingHelper.firstFringeScreen = true;
        PaddingSet();
    }
}
