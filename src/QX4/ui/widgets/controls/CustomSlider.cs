/// <summary>The game's standard slider.</summary>
public class CustomSlider : Slider
{
    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        OnValueChanged.RemoveAllListeners();
    }
}
