/// <summary>The game's sliders.</summary>
public class CustomSlider : Slider
{
    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        OnValueChanged.RemoveAllListeners();
    }
}
