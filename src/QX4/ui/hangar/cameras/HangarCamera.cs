namespace Zarn;

/// <summary>Adapts the orbit of a <see cref="ViewControl"/> to the fighter and the hall, and adds zooming, keyboard and gamepad.</summary>
public class HangarCamera : SceneBehaviour
{
    const float WideScreen = 16f / 9;
    const float GlideSeconds = 0.25f;
    const float TurnSpeed = 90; // degrees a second
    const float ZoomSpeed = 1.2f, ZoomPerNotch = 0.15f;
    const float DeadZone = 0.2f;

    [Stored] public Camera? Camera;
    [Stored] public ViewControl? View;

    /// <summary>Vertical field of view in degrees on a 16:9 screen. Narrower screens keep the horizontal one.</summary>
    [Stored] public float FieldOfView = 48;

    /// <summary>Distance of the close-up and of the whole view, as factors of the fighter's radius.</summary>
    [Stored] public Vector2 Distances = new(1.35f, 1.95f);

    float reach = 8;
    float glide;

    /// <summary>Zoom from 0 (the whole fighter) to 1 (the close-up).</summary>
    public float Zoom { get; private set; }

    /// <summary>The camera's distance from its target. The view's limits keep it within the hall.</summary>
    float Distance => Math.Clamp(reach * Mathx.Lerp(Distances.Y, Distances.X, Zoom), View!.minFocusDistance, View.maxFocusDistance);

    /// <summary>False while a pop-up covers the hangar.</summary>
    static bool TakesInput => !EventSystem.IsTyping && PageMgr.Top.OrNull()?.PageType == PageType.BasePage;

    /// <summary>Moves smoothly to a distance that suits a fighter, given the distance from its centre to its farthest tip in metres.</summary>
    public void Frame(float fightersReach)
    {
        reach = fightersReach;
        if (View.Exists()) View.focusDistance = Distance;
    }

    protected override void OnEnabled() => ExtTapsmith.OnDoubleTapEvt += OnDoubleTap;

    protected override void OnDisabled() => ExtTapsmith.OnDoubleTapEvt -= OnDoubleTap;

    protected override void OnUpdate()
    {
        if (!Camera.Exists() || !View.Exists()) return;
        var halfHeight = MathF.Tan(FieldOfView / 2 * Mathx.DegToRad) * MathF.Max(1, WideScreen / Camera.Aspect);
        Camera.FieldOfView = 2 * MathF.Atan(halfHeight) / Mathx.DegToRad;
        if (View.vStatus != ViewControl.ViewStatus.Focused || View.isViewBadge) return;

        if (TakesInput) ReadInput(View);
        CameraCloseUp.IsCloseUp = Zoom > 0.5f;
        View.targetDistance = Mathx.SmoothDamp(View.targetDistance, Distance, ref glide, GlideSeconds, Time.Delta);
    }

    void ReadInput(ViewControl view)
    {
        // Keys and stick move the camera, whereas a drag moves the scene.
        var way = new Vector2(Keys(Key.A, Key.D) + Stick(GamepadAxis.RightX), (Keys(Key.S, Key.W) + Stick(GamepadAxis.RightY)) / 2);
        view.Turn(-way * TurnSpeed * Time.Delta);

        var closer = Keys(Key.Q, Key.E) + Stick(GamepadAxis.RightTrigger) - Stick(GamepadAxis.LeftTrigger);
        var notches = EventSystem.IsOverInterface() ? 0 : Input.Wheel.Y;
        Zoom = Mathx.Clamp01(Zoom + closer * ZoomSpeed * Time.Delta + notches * ZoomPerNotch);
        if (Input.WasPressed(Key.C) || Input.WasPressed(GamepadButton.North)) ToggleCloseUp();
    }

    void OnDoubleTap(TapGesture gesture) => ToggleCloseUp();

    void ToggleCloseUp() => Zoom = Zoom < 0.5f ? 1 : 0;

    static float Keys(Key less, Key more) => (Input.IsDown(more) ? 1 : 0) - (Input.IsDown(less) ? 1 : 0);

    static float Stick(GamepadAxis axis) => Input.Axis(axis) is var value && MathF.Abs(value) > DeadZone ? value : 0;
}
