namespace OrrinEngine;

/// <summary>A finger or a mouse button and what it does to the interface. It lives on while it is pressed and keeps its position current.</summary>
public sealed class PointerEvent
{
    internal PointerEvent(int finger, MouseButton button) => (Finger, Button) = (finger, button);

    public int Finger { get; }

    /// <summary>Left for fingers.</summary>
    public MouseButton Button { get; }

    /// <summary>In pixels from the bottom left.</summary>
    public Vector2 Position { get; internal set; }

    /// <summary>How far the pointer has moved since the last frame.</summary>
    public Vector2 Move { get; internal set; }

    public Vector2 PressPosition { get; internal set; }

    /// <summary>Real time at which it was pressed, in seconds.</summary>
    public double PressTime { get; internal set; }

    /// <summary>1 for a single click, 2 for a double one …</summary>
    public int ClickCount { get; internal set; }

    /// <summary>Notches the wheel was turned.</summary>
    public Vector2 Scroll { get; internal set; }

    public bool IsPressed { get; internal set; }

    public bool IsDragging { get; internal set; }

    /// <summary>False lets a drag begin with the first pixel.</summary>
    public bool UseDragThreshold { get; set; } = true;

    /// <summary>The object under it now.</summary>
    public WorldObject? Over { get; internal set; }

    /// <summary>The camera that draws what is under it now; null for an overlay.</summary>
    public Camera? Camera { get; internal set; }

    /// <summary>The camera through which it was pressed, for points in the pressed object's own space.</summary>
    public Camera? PressCamera { get; internal set; }

    /// <summary>The object that was hit by the press.</summary>
    public WorldObject? HitByPress { get; internal set; }

    /// <summary>The object that took the press.</summary>
    public WorldObject? Pressed { get; internal set; }

    /// <summary>The object that takes or would take its drag.</summary>
    public WorldObject? Dragged { get; internal set; }

    /// <summary>The object that a click would go to: the pressed one or a part of it, such as a link in a button's text.</summary>
    internal WorldObject? Clicked { get; set; }

    internal bool BeganOverInterface { get; set; }

    /// <summary>The pressed object hasn't been told of the release yet.</summary>
    internal bool CanClick { get; set; }

    /// <summary>Objects that were told of its coming and not yet of its leaving.</summary>
    internal List<WorldObject> Entered { get; } = [];
}
