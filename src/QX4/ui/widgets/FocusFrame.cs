/// <summary>Draws a frame around the selected widget while the player uses the keyboard or a gamepad.</summary>
public class FocusFrame : SceneBehaviour
{
    static readonly Key[] keys = [Key.Tab, Key.Up, Key.Down, Key.Left, Key.Right, Key.Enter, Key.Escape];

    bool usesKeys;

    [Stored] public Image? Frame;

    /// <summary>Distance between the widget and its frame.</summary>
    [Stored] public float Margin = 6;

    protected override void OnLateUpdate()
    {
        if (!Frame.Exists()) return;
        if (Input.PointerMove != default || Input.IsDown(MouseButton.Left) || !EventSystem.Navigates) usesKeys = false;
        else if (Array.Exists(keys, Input.IsDown)) usesKeys = true;

        var isWanted = EventSystem.Navigates && (usesKeys || Input.UsesGamepad);
        if (!isWanted || EventSystem.Selected.OrNull() is not { ActiveInScene: true, Transform: RectTransform part })
        {
            Frame.Enabled = false;
            return;
        }

        Frame.Enabled = true;
        Frame.Transform.Position = part.TransformPoint(new Vector3(part.Rect.Center, 0));
        Frame.RectTransform.SizeDelta = part.Rect.Size + new Vector2(2 * Margin);
    }
}
