namespace Zarn;

/// <summary>An on-screen joystick for touch screens. A finger that touches the square around it controls it until it is lifted.</summary>
[ExecutionOrder(StepOrder.Unit)]
public class TouchJoyStick : SceneBehaviour
{
    const int InvalidFingerIdx = -100;

    /// <summary>The camera; by default the interface's.</summary>
    [Stored] public Camera? UICamera;

    /// <summary>Side of the square as a share of the screen's width.</summary>
    [Stored] public float FixPositionScale = 0.2f;

    /// <summary>The knob that follows the finger.</summary>
    [Stored] public Transform? Front;

    /// <summary>Distance of the finger for full deflection, in canvas units.</summary>
    [Stored] public float Radius = 170;

    /// <summary>Largest distance of the knob.</summary>
    [Stored] public float SpriteRadius = 150;

    /// <summary>Rotates the knob towards the finger instead of moving it. It is hidden when not in use.</summary>
    [Stored] public bool UseRotation;

    /// <summary>The deflection: x to the right, y up, each from -1 to 1; zero when not in use.</summary>
    public Vector2 Output;

    /// <summary>The area in pixels in which touches control the joystick.</summary>
    public Rect RestrictRect = new(0, 0, 0.4f * Screen.Width, Screen.Height);

    int fingerId = InvalidFingerIdx;
    bool isWorking;

    /// <summary>Updates the area after a change of the screen's size.</summary>
    public void UpdateRect()
    {
        if (!UICamera.Exists() && CameraManager.Exist) UICamera = CameraManager.Inst.uiCamera;
        if (!UICamera.Exists()) return;
        var side = FixPositionScale * Screen.Width * MathF.Abs(Transform.LocalScale.X);
        var center = UICamera.WorldToScreenPoint(Transform.Position);
        RestrictRect = new Rect(center.X - side / 2, center.Y - side / 2, side, side);
    }

    /// <summary>Processes the touches of this frame.</summary>
    public void InputTouch()
    {
        if (!IsFingerThere()) ResetStick(); // it may have been lifted in a pause
        foreach (var touch in Input.Touches)
        {
            if (fingerId != InvalidFingerIdx)
            {
                if (touch.Finger != fingerId) continue;
                if (!isWorking) return;
                if (touch.Phase is TouchPhase.Moved or TouchPhase.Stationary) MoveStick(GetTotalMove(touch.Position));
                else if (!touch.IsDown) ResetStick();
                return;
            }

            if (touch.Phase != TouchPhase.Began || EventSystem.IsOverInterface(touch.Finger)) continue;
            if (!RestrictRect.Contains(touch.Position)) return;
            fingerId = touch.Finger;
            SetInitMove(touch.Position);
        }
    }

    /// <summary>Processes the left mouse button like a touch.</summary>
    [PublicApi]
    public void MouseTouch()
    {
        if (Input.WasPressed(MouseButton.Left))
        {
            if (RestrictRect.Contains(Input.PointerPosition)) SetInitMove(Input.PointerPosition);
        }
        else if (!Input.IsDown(MouseButton.Left))
        {
            ResetStick();
        }
        else if (isWorking)
        {
            MoveStick(GetTotalMove(Input.PointerPosition));
        }
    }

    public void ResetStick()
    {
        isWorking = false;
        fingerId = InvalidFingerIdx;
        Output = default;
        if (!UseRotation)
        {
            SetFrontPosition(Vector3.Zero);
            return;
        }

        SetFrontRotation(0);
        if (Front.Exists()) Front.LocalScale = Vector3.Zero;
    }

    public void SetInitMove(Vector2 position)
    {
        isWorking = true;
        MoveStick(GetTotalMove(position));
    }

    /// <summary>The offset from the joystick's centre in canvas units.</summary>
    public Vector2 GetTotalMove(Vector2 position) => (position - RestrictRect.Center) * ScreenHelper.Inst.ScreenToUIScale;

    public void MoveStick(Vector2 offset)
    {
        if (UseRotation)
            SetFrontRotation(offset == default ? 0 : MathF.Atan2(-offset.X, offset.Y) * Mathx.RadToDeg);
        else
            SetFrontPosition(new Vector3(offset.Length() > SpriteRadius ? offset / offset.Length() * SpriteRadius : offset, 0));

        Output = Vector2.Clamp(offset / Radius, -Vector2.One, Vector2.One);
    }

    public void SetFrontPosition(Vector3 position)
    {
        if (Front.Exists()) Front.LocalPosition = position;
    }

    /// <param name="angle">Degrees to the left.</param>
    public void SetFrontRotation(float angle)
    {
        if (!Front.Exists()) return;
        (Front.LocalScale, Front.LocalEuler) = (Vector3.One, new Vector3(0, 0, angle));
    }

    // For scripts that still call them.
    [PublicApi]
    public void StartWork() { }

    [PublicApi]
    public void StopWork() { }

    [PublicApi]
    public void FilterOutput() { }

    /// <summary>True if the player steers by the on-screen stick and a point lies in its area.</summary>
    internal static bool Covers(Vector2 position) =>
        ProfileProxyCache.LocalUserProfile_IsControlPad
        && WorldObject.FindComponent<TouchJoyStick>().OrNull() is { } stick && stick.RestrictRect.Contains(position);

    protected override void OnEnabled() => UpdateRect();

    protected override void OnUpdate()
    {
        if (TimeEx.IsPaused) return;
        UpdateRect();
        InputTouch();
    }

    protected override void OnDisabled() => ResetStick();

    bool IsFingerThere()
    {
        foreach (var touch in Input.Touches)
            if (touch.Finger == fingerId)
                return true;

        return false;
    }
}
