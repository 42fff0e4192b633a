/*
 * Sets up the engine for interface tests and plays the user. The constructor resets the engine,
 * fixes the screen size, makes Hands the input source and creates the overlay canvas, so a page
 * has to exist before a test adds anything. Add and AddWidget build parts placed from the lower
 * left, and the gesture methods queue input in Hands and step the engine, so they return after the
 * frame has dealt with it.
 */
namespace OrrinEngine.Tests;

/// <summary>An interface of 800 × 600 pixels without a window, and a player's hands.</summary>
sealed class TestPage
{
    public TestPage()
    {
        Engine.Reset();
        Screen.SetResolution(800, 600);
        Input.Source = Hands;
        Canvas = new WorldObject("Canvas").AddComponent<Canvas>();
        Canvas.Mode = CanvasMode.Overlay;
        Engine.Step();
    }

    public ManualInput Hands { get; } = new();

    public Canvas Canvas { get; }

    /// <summary>A part whose lower left corner is that far from its parent's.</summary>
    public T Add<T>(float x, float y, float width, float height, Component? parent = null) where T : Component
    {
        // Without a parent the part goes onto the canvas.
        var part = new WorldObject(typeof(T).Name, (parent.OrNull() ?? Canvas).Transform).AddComponent<RectTransform>();
        part.AnchorMin = Vector2.Zero;
        part.AnchorMax = Vector2.Zero;
        part.Pivot = Vector2.Zero;
        (part.AnchoredPosition, part.SizeDelta) = (new Vector2(x, y), new Vector2(width, height));
        // When T is RectTransform itself, the one just made is returned instead of adding another.
        return (part as T).OrNull() ?? part.WorldObject.AddComponent<T>();
    }

    /// <summary>A widget with a plate that takes the pointer.</summary>
    public T AddWidget<T>(float x, float y, float width, float height, Component? parent = null) where T : Component
    {
        var plate = Add<Image>(x, y, width, height, parent);
        return plate.WorldObject.AddComponent<T>();
    }

    public void MoveTo(float x, float y)
    {
        Hands.MovePointerTo(new Vector2(x, y));
        Engine.Step();
    }

    public void Press(MouseButton button = MouseButton.Left)
    {
        Hands.Press(button);
        Engine.Step();
    }

    public void Release(MouseButton button = MouseButton.Left)
    {
        Hands.Release(button);
        Engine.Step();
    }

    /// <summary>
    /// Takes three frames, so the pointer has arrived before the button goes down, and press and
    /// release are seen apart.
    /// </summary>
    public void Click(float x, float y, MouseButton button = MouseButton.Left)
    {
        MoveTo(x, y);
        Press(button);
        Release(button);
    }

    public void Drag(Vector2 from, Vector2 to)
    {
        MoveTo(from.X, from.Y);
        Press();
        // Five moves, each with its own frame, let the widget see a movement and not one jump; the
        // last, at 5 / 5, ends exactly on to.
        for (var i = 1; i <= 5; i++)
        {
            var point = Vector2.Lerp(from, to, i / 5f);
            MoveTo(point.X, point.Y);
        }

        Release();
    }

    /// <summary>
    /// Held keys go down before the key and come up after it, so they count as modifiers for it.
    /// The second step lets the release be seen, so tapping the same key again is a new press.
    /// </summary>
    public void Tap(Key key, params ReadOnlySpan<Key> held)
    {
        foreach (var other in held) Hands.Press(other);
        Hands.Press(key);
        Engine.Step();
        Hands.Release(key);
        foreach (var other in held) Hands.Release(other);
        Engine.Step();
    }

    public void Type(string text)
    {
        Hands.Type(text);
        Engine.Step();
    }
}
