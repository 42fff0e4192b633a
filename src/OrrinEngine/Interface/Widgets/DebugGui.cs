namespace OrrinEngine;

/// <summary>
/// Simple widgets for developers (an immediate-mode UI), stacked from the upper left corner. Call them from <see cref="SceneBehaviour.OnGui"/> in
/// every frame in which they should appear. The list scrolls if it doesn't fit.
/// </summary>
public static class DebugGui
{
    const float Width = 500;
    const float Top = 50; // leaves room for what the game shows in the corner
    const int InFront = 10_000;

    static readonly List<DebugGuiRow> rows = [];
    static ScrollRect? view;
    static int used;

    /// <summary>Shows a line of text; tags work as usual.</summary>
    public static void Label(string text) => Take(DebugGuiKind.Label, text);

    /// <summary>Shows a button. Returns true in the frame in which it is clicked.</summary>
    public static bool Button(string text) => Take(DebugGuiKind.Button, text).TakeClick();

    /// <summary>Shows a text field and returns the edited text.</summary>
    public static string TextField(string label, string text) => Take(DebugGuiKind.TextField, label).Edit(text);

    /// <summary>Hides what nobody has asked for in this frame.</summary>
    internal static void Finish()
    {
        if (!view.Exists()) return;
        for (var i = 0; i < rows.Count; i++) rows[i].WorldObject.SetActive(i < used);
        view.WorldObject.SetActive(used > 0);
        used = 0;
    }

    static DebugGuiRow Take(DebugGuiKind kind, string text)
    {
        if (!view.Exists()) view = MakeView();
        var place = used++;
        if (place < rows.Count && rows[place].Kind != kind)
        {
            Engine.DestroyNow(rows[place].WorldObject);
            rows.RemoveAt(place);
        }

        if (place == rows.Count || rows[place].Kind != kind) rows.Insert(place, DebugGuiRow.Make(kind, view.Content!, place));
        rows[place].Label.text = text;
        return rows[place];
    }

    static ScrollRect MakeView()
    {
        var canvas = new WorldObject("Debug interface").AddComponent<Canvas>();
        (canvas.Mode, canvas.Order) = (CanvasMode.Overlay, InFront);
        Engine.Keep(canvas.WorldObject);

        var frame = new WorldObject("View", canvas.Transform).AddComponent<RectTransform>();
        frame.AnchorMin = Vector2.Zero;
        frame.AnchorMax = Vector2.UnitY;
        frame.Pivot = Vector2.UnitY;
        (frame.SizeDelta, frame.AnchoredPosition) = (new Vector2(Width, -Top), new Vector2(20, -Top));
        frame.WorldObject.AddComponent<RectMask>();

        var content = new WorldObject("Rows", frame).AddComponent<RectTransform>();
        content.AnchorMin = Vector2.UnitY;
        content.AnchorMax = Vector2.One;
        content.Pivot = Vector2.UnitY;
        content.SizeDelta = Vector2.Zero;
        var column = content.WorldObject.AddComponent<VerticalLayoutGroup>();
        (column.ExpandWidth, column.Spacing) = (true, 2);
        content.WorldObject.AddComponent<ContentSizeFitter>().VerticalFit = FitMode.PreferredSize;

        var scroll = frame.WorldObject.AddComponent<ScrollRect>();
        scroll.Content = content;
        scroll.Horizontal = false;
        scroll.Movement = ScrollMovement.Clamped;
        return scroll;
    }

    [ResetState]
    static void Reset()
    {
        rows.Clear();
        view = null;
        used = 0;
    }
}
