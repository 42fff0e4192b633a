/// <summary>Reports when the pointer presses its graphic (true) and when it releases it (false).</summary>
public class HoldArea : SceneBehaviour, IPointerDownHandler, IPointerUpHandler
{
    public Action<bool>? Held;

    public void OnPointerDown(PointerEvent pointer) => Held?.Invoke(true);

    public void OnPointerUp(PointerEvent pointer) => Held?.Invoke(false);
}
