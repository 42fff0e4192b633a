/// <summary>The game's scroll views.</summary>
public class CustomScrollRect : ScrollRect
{
    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        OnValueChanged.RemoveAllListeners();
    }
}
