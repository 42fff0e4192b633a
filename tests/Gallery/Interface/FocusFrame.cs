/*
 * Remembers in the frame's own Enabled whether keys or the mouse were used last, and lays the
 * frame around the selected widget while it shows.
 */
namespace Gallery.Interface;

/// <summary>Frames the selected widget while the player works with keys.</summary>
sealed class FocusFrame : SceneBehaviour
{
    const float Margin = 6;

    public Image? Frame { get; set; }

    protected override void OnLateUpdate()
    {
        if (!Frame.Exists()) return;
        // The mouse is asked first, so it hides the frame even while a key is down.
        if (Input.PointerMove != default || Input.IsDown(MouseButton.Left)) Frame.Enabled = false;
        else if (Input.IsDown(Key.Tab) || Input.IsDown(Key.Up) || Input.IsDown(Key.Down) || Input.IsDown(Key.Left) || Input.IsDown(Key.Right)) Frame.Enabled = true;

        if (!Frame.Enabled || EventSystem.Selected.OrNull()?.Transform is not RectTransform part) return;
        // Uses the middle of the rectangle, as the widget's own position may lie elsewhere in it.
        Frame.Transform.Position = part.TransformPoint(new Vector3(part.Rect.Center, 0));
        // A widget of 100 by 40 gets a frame of 112 by 52.
        Frame.RectTransform.SizeDelta = part.Rect.Size + new Vector2(2 * Margin);
    }
}
