/// <summary>Frames the selected widget while the player works with keys or a gamepad.</summary>
public class FocusFrame : SceneBehaviour
{
    static readonly Key[] keys = [Key.Tab, Key.Up, Key.Down, Key.Left, Key.Right];

    static readonly GamepadButton[] buttons = [GamepadButton.Up, GamepadButton.Down, GamepadButton.Left, GamepadButton.Right];

    [Stored] public Image? Frame;

    /// <summary>Room between the widget and its frame.</summary>
    [Stored] public float Margin = 6;

    protected override void OnLateUpdate()
    {
        if (!Frame.Exists()) return;
        if (Input.PointerMove != default || Input.IsDown(MouseButton.Left) || !EventSystem.Navigates) Frame.Enabled = false;
        else if (Array.Exists(keys, Input.IsDown) || Array.Exists(buttons, Input.IsDown) || MathF.Abs(Input.Axis(GamepadAxis.LeftY)) > 0.5f) Frame.Enabled = true;

        if (!Frame.Enabled) return;
        if (EventSystem.Selected.OrNull()?.Transform is not RectTransform part)
        {
            Frame.Enabled = false;
            return;
        }

        Frame.Transform.Position = part.TransformPoint(new Vector3(part.Rect.Center, 0));
        Frame.RectTransform.SizeDelta = part.Rect.Size + new Vector2(2 * Margin);
    }
}
