/// <summary>The game's standard scroll view.</summary>
public class CustomScrollRect : ScrollRect
{
    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        OnValueChanged.RemoveAllListeners();
    }
}
