namespace Zarn;

/// <summary>Adapts a camera's field of view to the window's aspect ratio.</summary>
public class CameraFieldOfViewHelper : SceneBehaviour
{
    const float Tolerance = 0.05f;

    /// <summary>Pairs of an aspect ratio and the field of view in degrees for narrower windows.</summary>
    [Stored] public List<Vector2> FieldOfViewLsit = [];

    Camera? camera;
    float baseFieldOfView;
    float screenScale;

    public static float GameViewSizeScale() => (float)Screen.Width / Screen.Height;

    /// <param name="otherwise">The field of view for windows that are wider than all entries.</param>
    public static float Choose(IEnumerable<Vector2> views, float screenScale, float otherwise) =>
        views.Where(view => view.X > screenScale).OrderBy(view => view.X).Select(view => view.Y).FirstOrDefault(otherwise);

    public void Init()
    {
        if (!camera.Exists()) FindCamera();
        if (!camera.Exists()) return;
        screenScale = GameViewSizeScale();
        camera.FieldOfView = Choose(FieldOfViewLsit, screenScale, baseFieldOfView);
    }

    protected override void OnCreated() => FindCamera();

    protected override void OnStart() => Init();

    protected override void OnUpdate()
    {
        if (camera.Exists() && MathF.Abs(screenScale - GameViewSizeScale()) > Tolerance) Init();
    }

    void FindCamera()
    {
        camera = GetComponent<Camera>();
        if (camera.Exists()) baseFieldOfView = camera.FieldOfView;
    }
}
