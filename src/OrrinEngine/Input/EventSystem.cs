namespace OrrinEngine;

/// <summary>Sends pointer and keyboard events to the interface, and keeps the selected object.</summary>
/// <remarks>Events go to the nearest object upwards that listens to them, beginning with the topmost graphic under the pointer.</remarks>
public static class EventSystem
{
    static readonly List<PointerEvent> pointers = [];
    static WorldObject? selected;

    /// <summary>Distance in pixels that the pointer moves before a press becomes a drag.</summary>
    public static float DragThreshold { get; set; } = 10;

    /// <summary>Whether arrow keys, Tab, Enter and the gamepad work the interface. Switch it off while they fly the plane.</summary>
    public static bool Navigates { get; set; } = true;

    /// <summary>True while a text field has the focus, so keys shouldn't trigger anything else.</summary>
    public static bool IsTyping { get; private set; }

    /// <summary>The object that was last pressed or moved to, if it can be selected.</summary>
    public static WorldObject? Selected
    {
        get => selected.Exists() && selected.ActiveInScene ? selected : null;
        set
        {
            var old = selected;
            var next = value.OrNull();
            if (old == next) return;
            selected = next;
            Handlers.Send<IDeselectHandler, int>(old, 0, static (handler, _) => handler.OnDeselected());
            if (selected == next) Handlers.Send<ISelectHandler, int>(next, 0, static (handler, _) => handler.OnSelected());
        }
    }

    /// <summary>True if a finger, or the mouse (finger 0), is over the interface now.</summary>
    public static bool IsOverInterface(int finger = 0) =>
        Find(finger, MouseButton.Left) is { } pointer && pointer.Over.Exists();

    /// <summary>True if the touch of this finger began over the interface. The game should ignore such a touch.</summary>
    public static bool BeganOverInterface(int finger = 0) =>
        Find(finger, MouseButton.Left) is { IsPressed: true } pointer && pointer.BeganOverInterface;

    /// <summary>Handles the input of a new frame.</summary>
    internal static void Run()
    {
        foreach (var touch in Input.Touches) Follow(touch);
        FollowMouse();
        IsTyping = false;
        SendKeys();
        if (!Navigates || IsTyping) return;
        var target = Selected;
        Navigation.Run();
        if (!Input.WasPressed(Key.Tab)) return;
        Input.DropStrokesBeforeTab();
        if (Selected != target) SendKeys();
        Input.DropText();
    }

    [ResetState]
    static void Reset()
    {
        pointers.Clear();
        selected = null;
        IsTyping = false;
        Navigates = true;
        DragThreshold = 10;
    }

    static void SendKeys()
    {
        if (Selected.OrNull() is { } target)
            Handlers.Send<IKeyHandler, int>(target, 0, static (handler, _) => IsTyping |= handler.OnKeys());
    }

    static void Follow(in Touch touch)
    {
        var pointer = Get(touch.Finger, MouseButton.Left);
        Pointers.Move(pointer, touch.Position);
        if (touch.Phase == TouchPhase.Began) Pointers.Press(pointer);
        if (touch.IsDown)
            Pointers.Drag(pointer);
        else
            Pointers.Release(pointer, isCancelled: touch.Phase == TouchPhase.Cancelled);

        if (!touch.IsDown && !Input.HasMouse) Pointers.Leave(pointer);
    }

    /// <summary>The mouse hovers while its left button is up, and has two more buttons.</summary>
    static void FollowMouse()
    {
        var mouse = Get(0, MouseButton.Left);
        if (!Input.HasMouse || Input.IsPointerCaptured)
        {
            if (!mouse.IsPressed) Pointers.Leave(mouse);
            return;
        }

        if (Input.Touches.Length == 0) Pointers.Move(mouse, Input.PointerPosition);
        if (Input.Wheel != default) Pointers.Scroll(mouse, Input.Wheel);
        FollowButton(MouseButton.Right, mouse);
        FollowButton(MouseButton.Middle, mouse);
    }

    static void FollowButton(MouseButton button, PointerEvent mouse)
    {
        if (!Input.IsDown(button) && !Input.WasReleased(button)) return;
        var pointer = Get(0, button);
        pointer.Move = mouse.Move;
        pointer.Position = mouse.Position;
        pointer.Over = mouse.Over;
        pointer.Camera = mouse.Camera;
        if (Input.WasPressed(button)) Pointers.Press(pointer);
        if (Input.IsDown(button))
            Pointers.Drag(pointer);
        else
            Pointers.Release(pointer, isCancelled: false);
    }

    static PointerEvent? Find(int finger, MouseButton button)
    {
        foreach (var pointer in pointers)
            if (pointer.Finger == finger && pointer.Button == button)
                return pointer;

        return null;
    }

    static PointerEvent Get(int finger, MouseButton button)
    {
        if (Find(finger, button) is { } known) return known;
        var pointer = new PointerEvent(finger, button);
        pointers.Add(pointer);
        return pointer;
    }
}
