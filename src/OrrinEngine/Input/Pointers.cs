/*
 * Turns the position and button of a pointer into handler calls on the interface. Move has to come
 * first in a frame: it finds the object under the pointer, from which Press, Release and Scroll
 * start, and the movement that Drag needs. Press chooses the objects for the release, the click
 * and the drag, and Drag and Release keep to that choice. What a press, a drag or a hover must
 * remember between calls is in the PointerEvent.
 */
namespace OrrinEngine;

/// <summary>What a pointer does to the interface while it moves, presses, drags and lets go.</summary>
static class Pointers
{
    const double MultiClickSeconds = 0.3;

    public static void Move(PointerEvent pointer, Vector2 position)
    {
        pointer.Move = position - pointer.Position;
        pointer.Position = position;
        pointer.Over = InterfaceHits.Top(position, out var camera);
        pointer.Camera = camera;
        Enter(pointer);
    }

    /// <summary>Handles that the pointer is no longer over anything.</summary>
    public static void Leave(PointerEvent pointer)
    {
        pointer.Over = null;
        Enter(pointer);
    }

    public static void Press(PointerEvent pointer)
    {
        var over = pointer.Over;
        pointer.IsPressed = true;
        pointer.IsDragging = false;
        pointer.UseDragThreshold = true;
        pointer.PressPosition = pointer.Position;
        pointer.PressCamera = pointer.Camera;
        pointer.HitByPress = over;
        pointer.BeganOverInterface = over.Exists();
        // A press outside the selected object clears the selection, before OnPointerDown, so that
        // a handler can select its object there.
        if (Handlers.Nearest<ISelectHandler>(over) != EventSystem.Selected) EventSystem.Selected = null;

        var last = pointer.Pressed;
        pointer.Pressed = Handlers.Nearest<IPointerDownHandler>(over).OrNull() ?? Handlers.Nearest<IPointerClickHandler>(over);
        pointer.Clicked = Handlers.Nearest<IPointerClickHandler>(over);
        var now = Time.RealSinceStartup;
        // Measured from press to press on the same object, so it needs the old Pressed and
        // PressTime. Presses at 10.0, 10.2 and 10.6 s count as 1, 2 and 1.
        pointer.ClickCount = last == pointer.Pressed && now - pointer.PressTime < MultiClickSeconds ? pointer.ClickCount + 1 : 1;
        pointer.PressTime = now;
        pointer.Dragged = Handlers.Nearest<IDragHandler>(over);
        pointer.CanClick = true;

        Handlers.Send<IPointerDownHandler, PointerEvent>(pointer.Pressed, pointer, static (handler, e) => handler.OnPointerDown(e));
        // Sent after UseDragThreshold was reset, so the handler can turn it off for this press.
        Handlers.Send<IDragPrepareHandler, PointerEvent>(pointer.Dragged, pointer, static (handler, e) => handler.OnDragPrepared(e));
    }

    public static void Drag(PointerEvent pointer)
    {
        if (!pointer.Dragged.Exists() || pointer.Move == default) return;
        if (!pointer.IsDragging)
        {
            var way = Vector2.Distance(pointer.Position, pointer.PressPosition);
            if (pointer.UseDragThreshold && way < EventSystem.DragThreshold) return;
            pointer.IsDragging = true;
            Handlers.Send<IBeginDragHandler, PointerEvent>(pointer.Dragged, pointer, static (handler, e) => handler.OnBeginDrag(e));
            // When another object handles the drag, such as a list around a button, the press ends
            // here and Release makes no click. One object that handles both can still get its
            // click.
            if (pointer.Pressed != pointer.Dragged) LetGo(pointer);
        }

        Handlers.Send<IDragHandler, PointerEvent>(pointer.Dragged, pointer, static (handler, e) => handler.OnDrag(e));
    }

    /// <param name="isCancelled">True ends the press without a click or a drop.</param>
    public static void Release(PointerEvent pointer, bool isCancelled)
    {
        if (!pointer.IsPressed) return;
        pointer.IsPressed = false;
        // Worked out before LetGo clears CanClick. The click handler must be the pressed object or
        // inside it, and still the nearest one under the pointer; one that is above a nearer down
        // handler gets no click.
        var isClick = pointer.CanClick && !isCancelled && pointer.Pressed.Exists() && pointer.Clicked.Exists() &&
            pointer.Clicked.Transform.IsChildOf(pointer.Pressed.Transform) && Handlers.Nearest<IPointerClickHandler>(pointer.Over) == pointer.Clicked;
        LetGo(pointer);
        if (isClick) Handlers.Send<IPointerClickHandler, PointerEvent>(pointer.Clicked, pointer, static (handler, e) => handler.OnPointerClick(e));
        if (!pointer.IsDragging) return;

        if (!isCancelled) Handlers.Bubble<IDropHandler, PointerEvent>(pointer.Over, pointer, static (handler, e) => handler.OnDrop(e));
        // Still true during OnDrop, already false during OnEndDrag.
        pointer.IsDragging = false;
        Handlers.Send<IEndDragHandler, PointerEvent>(pointer.Dragged, pointer, static (handler, e) => handler.OnEndDrag(e));
    }

    public static void Scroll(PointerEvent pointer, Vector2 notches)
    {
        pointer.Scroll = notches;
        Handlers.Bubble<IScrollHandler, PointerEvent>(pointer.Over, pointer, static (handler, e) => handler.OnScroll(e));
    }

    /// <summary>The pressed object hears of the release once, also when a drag takes the pointer away from it.</summary>
    static void LetGo(PointerEvent pointer)
    {
        if (!pointer.CanClick) return;
        pointer.CanClick = false;
        Handlers.Send<IPointerUpHandler, PointerEvent>(pointer.Pressed, pointer, static (handler, e) => handler.OnPointerUp(e));
    }

    /// <summary>Notifies the objects that the pointer has left, innermost first, then those that it has entered.</summary>
    static void Enter(PointerEvent pointer)
    {
        var entered = pointer.Entered;
        // Parents stand before their children, so going backwards starts with the innermost and
        // allows removal. With A, B and C entered and the pointer now on D in A, C and B are left,
        // A stays and D is entered.
        for (var i = entered.Count - 1; i >= 0; i--)
        {
            if (pointer.Over.Exists() && entered[i].Exists() && pointer.Over.Transform.IsChildOf(entered[i].Transform)) continue;
            var left = entered[i];
            entered.RemoveAt(i);
            Handlers.Send<IPointerExitHandler, PointerEvent>(left, pointer, static (handler, e) => handler.OnPointerExit(e));
        }

        if (pointer.Over.Exists()) EnterFrom(pointer, pointer.Over.Transform);
    }

    static void EnterFrom(PointerEvent pointer, Transform part)
    {
        if (pointer.Entered.Contains(part.WorldObject)) return;
        // Climbs to the first ancestor already entered, or the root, and adds on the way back: the
        // outside-in order on which Enter relies.
        if (part.Parent.OrNull() is { } parent) EnterFrom(pointer, parent);
        pointer.Entered.Add(part.WorldObject);
        Handlers.Send<IPointerEnterHandler, PointerEvent>(part.WorldObject, pointer, static (handler, e) => handler.OnPointerEnter(e));
    }
}
