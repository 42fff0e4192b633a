using System.Globalization;
using Zarn;

namespace WorldMap;

// Dragging, zooming and tapping.
public partial class MapMgrInteraction
{
    const string CloseCityInfo = "MsG_CloseCityInfoPage";
    const string TerritoryPrefix = "Territory_";
    const int FirstOther = 10000;

    /// <summary>What a notch of the wheel counts.</summary>
    const float Notch = 0.1f;

    /// <summary>Notches a second while a key zooms.</summary>
    const float KeySpeed = 12;

    /// <summary>Turns of the wheel are spread over about 1 / <see cref="WheelSpeed"/> seconds.</summary>
    const float WheelSpeed = 14;

    readonly List<PolygonCollider> tapped = [];

    /// <summary>Pixels a second.</summary>
    Vector2 velocity;
    bool isDragging;

    /// <summary>The two fingers of the pinch; empty while there is none.</summary>
    Bounds pinchBounds;
    Vector3 pinchCenter;

    /// <summary>Turns of the wheel that are still to be shown.</summary>
    float wheel;

    static bool HasWheel => Host.IsDesktop || Host.IsEditor;

    static Vector2 ScreenCenter => Screen.Size / 2;

    /// <summary>Zooms one step around a point, which keeps its place on the screen.</summary>
    /// <param name="wheelRate">Pixels by which two fingers move apart, or what the wheel has turned.</param>
    public void WheelMove(Vector3 pinchScreenPos, float wheelRate)
    {
        var pinch = new Vector2(pinchScreenPos.X, pinchScreenPos.Y);
        if (PointAt(pinch) is not { } held || PointAt(ScreenCenter) is not { } middle) return;
        var step = Rate * wheelRate * (HasWheel ? mouseWheelSensitivity : 1);
        Look(middle, LimitDistance(Distance * (1 - step)));
        if (PointAt(pinch) is { } slipped) CamTrans.Position += held - slipped;
        CheckOutlineLevel();
    }

    /// <summary>Clears the selection.</summary>
    public void ResetSelectState() => SelectedTerritory = SelectedObject = 0;

    static void Tell(string message) => Messenger.Broadcast(message, MessengerMode.DontRequireListener);

    static void Tell(string message, int value) => Messenger<int>.Broadcast(message, value, MessengerMode.DontRequireListener);

    void OnDrag(DragGesture gesture)
    {
        if (!IsWorking || InPinch) return;
        switch (gesture.Phase)
        {
            case GesturePhase.Started:
                SetDraggingStatus(true, Vector2.Zero);
                break;
            case GesturePhase.Updated:
                isDragging = true; // again, after a turn of the wheel
                var delta = Time.UnscaledDelta;
                if (delta > 0) velocity = Vector2.Lerp(velocity, gesture.DeltaMove / delta, Mathx.Clamp01(delta * 10));
                Drag(gesture.Position - gesture.DeltaMove, gesture.Position);
                break;
            case GesturePhase.Ended:
                SetDraggingStatus(false, velocity);
                break;
        }
    }

    void SetDraggingStatus(bool start, Vector2 velocity)
    {
        isDragging = start;
        if (start) ResetSelectState();
        this.velocity = velocity;
        Tell(CloseCityInfo);
    }

    /// <summary>Moves the point of the map at one place of the screen to another place.</summary>
    void Drag(Vector2 from, Vector2 to)
    {
        if (PointAt(from) is { } held && PointAt(to) is { } target) CamTrans.Position += held - target;
    }

    void Coast()
    {
        if (!inertia || isDragging || velocity == Vector2.Zero) return;
        var delta = Time.UnscaledDelta;
        velocity *= MathF.Pow(decelerationRate, delta);
        if (MathF.Abs(velocity.X) < 1) velocity.X = 0;
        if (MathF.Abs(velocity.Y) < 1) velocity.Y = 0;
        Drag(ScreenCenter, ScreenCenter + velocity * delta);
    }

    void EndPinch()
    {
        InPinch = false;
        pinchBounds = default;
        wheel = 0;
    }

    void ZoomByFingers()
    {
        var touches = Input.Touches;
        InPinch = touches.Length == 2;
        if (!InPinch)
        {
            pinchBounds = default;
            return;
        }

        var (first, second) = (new Vector3(touches[0].Position, 0), new Vector3(touches[1].Position, 0));
        if (pinchBounds == default)
        {
            SetDraggingStatus(false, Vector2.Zero);
            pinchCenter = (first + second) / 2;
            pinchBounds = new Bounds(first, second);
            return;
        }

        var change = Vector3.Distance(first, second) - pinchBounds.Size.Length();
        if (MathF.Abs(change) <= 0.1f) return;
        pinchBounds = new Bounds(first, second);
        WheelMove(pinchCenter, change);
    }

    /// <summary>The wheel zooms, and so do the keys A and D.</summary>
    void ZoomByWheel()
    {
        var keys = EventSystem.IsTyping ? 0 : (Input.IsDown(Key.A) ? 1 : 0) - (Input.IsDown(Key.D) ? 1 : 0);
        wheel += Notch * (Input.Wheel.Y + keys * KeySpeed * Time.UnscaledDelta);
        var rate = wheel * Mathx.Clamp01(Time.UnscaledDelta * WheelSpeed);
        var wasInPinch = InPinch;
        InPinch = MathF.Abs(rate) > 0.0002f;
        wheel = InPinch ? wheel - rate : 0;
        if (!InPinch) return;
        if (!wasInPinch) SetDraggingStatus(false, Vector2.Zero);
        WheelMove(new Vector3(Input.PointerPosition, 0), rate);
    }

    void OnTap(TapGesture gesture)
    {
        if (!IsWorking || ForbiddenSingleClick) return;
        tapped.Clear();
        if (PointAt(gesture.Position) is { } point) Physics.OverlapPoint(new Vector2(point.X, point.Y), tapped);
        var id = 0;
        if (SelectedObject != 0 || tapped.Count == 0 || IsOverView)
        {
            ResetSelectState();
        }
        else
        {
            foreach (var area in tapped)
                if (area.WorldObject.Name.StartsWith(TerritoryPrefix, StringComparison.Ordinal))
                    id = int.Parse(area.WorldObject.Name.Split('_')[1], CultureInfo.InvariantCulture);

            SelectedObject = id;
            if (id < FirstOther) SelectedTerritory = id;
            velocity = Vector2.Zero;
        }

        Tell("MSG_ClickTerritory", id);
    }

    void OnDoubleTap(TapGesture gesture)
    {
        if (!IsWorking || CurrentFocusLevel <= criticalLev) return;
        CamTrans.Rotation = Transform.Rotation;
        if (PointAt(gesture.Position) is { } point) CameraTweenMove(point, CurrentFocusLevel - 1, force: false, onFinish: null);
    }
}
