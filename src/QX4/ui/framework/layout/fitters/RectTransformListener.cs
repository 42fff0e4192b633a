namespace VistaExtend;

/// <summary>Notifies a script when its rectangle changes.</summary>
public class RectTransformListener : SceneBehaviour
{
    public Action? rectSizeChanged;

    protected override void OnRectChanged() => rectSizeChanged?.Invoke();
}
