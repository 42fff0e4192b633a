namespace OrrinEngine;

/// <summary>A finger or a mouse button and what it does to the interface. The object stays valid and current while the button is held.</summary>
public sealed class PointerEvent
{
    internal PointerEvent(int finger, MouseButton button) => (Finger, Button) = (finger, button);

    public int Finger { get; }

    /// <summary>The mouse button; fingers count as the left one.</summary>
    public MouseButton Button { get; }

    /// <summary>Position in pixels from the bottom left.</summary>
    public Vector2 Position { get; internal set; }

    /// <summary>Movement since the last frame.</summary>
    public Vector2 Move { get; internal set; }

    public Vector2 PressPosition { get; internal set; }

    /// <summary>Real time of the press, in seconds.</summary>
    public double PressTime { get; internal set; }

    /// <summary>1 for a single click, 2 for a double one …</summary>
    public int ClickCount { get; internal set; }

    /// <summary>Movement of the wheel, in notches.</summary>
    public Vector2 Scroll { get; internal set; }

    public bool IsPressed { get; internal set; }

    public bool IsDragging { get; internal set; }

    /// <summary>Set it to false to let a drag begin with the first pixel of movement.</summary>
    public bool UseDragThreshold { get; set; } = true;

    /// <summary>The object under the pointer now.</summary>
    public WorldObject? Over { get; internal set; }

    /// <summary>The camera that draws the object under the pointer; null for an overlay.</summary>
    public Camera? Camera { get; internal set; }

    /// <summary>The camera through which the object was pressed. Use it to convert positions to the object's local space.</summary>
    public Camera? PressCamera { get; internal set; }

    /// <summary>The object that was hit by the press.</summary>
    public WorldObject? HitByPress { get; internal set; }

    /// <summary>The object that handled the press, which can be an ancestor of the one that was hit.</summary>
    public WorldObject? Pressed { get; internal set; }

    /// <summary>The object that handles the drag, if there is one.</summary>
    public WorldObject? Dragged { get; internal set; }

    /// <summary>The object that a click would go to: the pressed one or a part of it, such as a link in a button's text.</summary>
    internal WorldObject? Clicked { get; set; }

    internal bool BeganOverInterface { get; set; }

    /// <summary>True until the pressed object has been notified of the release.</summary>
    internal bool CanClick { get; set; }

    /// <summary>Objects that were notified that the pointer has entered them, but not yet that it has left.</summary>
    internal List<WorldObject> Entered { get; } = [];
}
