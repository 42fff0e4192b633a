namespace Zarn;

/// <summary>Marks a tester's device with a large red text. A preference or a file named "test.test" makes it one.</summary>
public sealed class TestDevice : SceneBehaviour
{
    const string Mark = "test.test";

    static bool isTestDevice;

    Canvas? label;

    /// <summary>Hides the text, for screenshots and videos.</summary>
    public static bool HideTestDeviceShown { get; set; }

    public static bool IsTestDevice
    {
        get => isTestDevice;
        set
        {
            isTestDevice = value;
            if (value)
            {
                ZarnPrefs.SetInt(Mark, 1);
                return;
            }

            ZarnPrefs.DeleteKey(Mark);
            LocalFiles.Delete(Mark);
        }
    }

    [RunBeforeFirstScene]
    public static void Init() => new WorldObject(nameof(TestDevice)).AddComponent<TestDevice>();

    /// <summary>Looks for the preference and the file again. This can only set the mark, not clear it.</summary>
    public static void Check() => isTestDevice |= ZarnPrefs.GetInt(Mark) == 1 || LocalFiles.Exists(Mark);

    protected override void OnCreated()
    {
        Check();
        if (isTestDevice) Engine.Keep(WorldObject);
    }

    protected override void OnUpdate()
    {
        var isShown = isTestDevice && !HideTestDeviceShown;
        if (isShown && !label.Exists()) label = MakeLabel();
        if (label.Exists()) label.WorldObject.SetActive(isShown);
    }

    [ResetState]
    static void Reset() => (isTestDevice, HideTestDeviceShown) = (false, false);

    Canvas MakeLabel()
    {
        var canvas = new WorldObject("Label", Transform).AddComponent<Canvas>();
        (canvas.Mode, canvas.Order) = (CanvasMode.Overlay, int.MaxValue);
        var text = canvas.WorldObject.AddComponent<Text>();
        text.text = "测试设备";
        text.Size = 50;
        text.Color = Color.Red;
        text.RaycastTarget = false;
        return canvas;
    }
}
