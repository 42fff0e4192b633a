namespace OrrinEngine;

/// <summary>Lets the keyboard and the gamepad move the selection, confirm and go back.</summary>
static class Navigation
{
    const float RepeatDelay = 0.4f;
    const float RepeatInterval = 0.1f;
    const float StickThreshold = 0.6f;

    static MoveDirection? held;

    [KeptState("Set anew whenever a key goes down.")]
    static float nextRepeat;

    /// <summary>True when the gamepad moves on or goes back. Since a gamepad can't type, this leaves a text field.</summary>
    public static bool IsGamepadLeaving => Input.WasPressed(GamepadButton.East) || GamepadDirection() != null;

    public static void Run()
    {
        if (Input.WasPressed(Key.Tab)) Move(); // the other keys of this frame were probably meant for the next widget
        else Act();
    }

    [ResetState]
    static void Reset() => held = null;

    static void Act()
    {
        var isSubmitKey = Input.WasPressed(Key.Enter) || Input.WasPressed(Key.PadEnter) || Input.WasPressed(Key.Space);
        if ((isSubmitKey && !Input.HasAlt) || Input.WasPressed(GamepadButton.South)) // with Alt, Enter and Tab belong to the window
            Handlers.Bubble<ISubmitHandler, int>(EventSystem.Selected, 0, static (handler, _) => handler.OnSubmit());

        if (Input.WasPressed(Key.Escape) || Input.WasPressed(GamepadButton.East))
            Handlers.Bubble<ICancelHandler, int>(EventSystem.Selected, 0, static (handler, _) => handler.OnCancel());

        Move();
    }

    static void Move()
    {
        if (ReadMove() is not { } direction) return;
        if (EventSystem.Selected.Exists())
            Handlers.Bubble<IMoveHandler, MoveDirection>(EventSystem.Selected, direction, static (handler, way) => handler.OnMove(way));
        else
            EventSystem.Selected = WidgetSearch.First().OrNull()?.WorldObject;
    }

    /// <summary>A direction when it begins to be held, and again and again while it is.</summary>
    static MoveDirection? ReadMove()
    {
        var now = HeldDirection();
        var isNew = now != held;
        held = now;
        if (now == null || (!isNew && Time.UnscaledNow < nextRepeat)) return null;
        nextRepeat = Time.UnscaledNow + (isNew ? RepeatDelay : RepeatInterval);
        return now;
    }

    static MoveDirection? HeldDirection()
    {
        if (Input.IsDown(Key.Tab) && !Input.HasAlt) return Input.HasShift ? MoveDirection.Previous : MoveDirection.Next;
        if (Input.IsDown(Key.Left)) return MoveDirection.Left;
        if (Input.IsDown(Key.Right)) return MoveDirection.Right;
        if (Input.IsDown(Key.Up)) return MoveDirection.Up;
        if (Input.IsDown(Key.Down)) return MoveDirection.Down;
        return GamepadDirection();
    }

    static MoveDirection? GamepadDirection()
    {
        var stick = new Vector2(Input.Axis(GamepadAxis.LeftX), Input.Axis(GamepadAxis.LeftY));
        if (Input.IsDown(GamepadButton.Left) || stick.X < -StickThreshold) return MoveDirection.Left;
        if (Input.IsDown(GamepadButton.Right) || stick.X > StickThreshold) return MoveDirection.Right;
        if (Input.IsDown(GamepadButton.Up) || stick.Y > StickThreshold) return MoveDirection.Up;
        if (Input.IsDown(GamepadButton.Down) || stick.Y < -StickThreshold) return MoveDirection.Down;
        return null;
    }
}
