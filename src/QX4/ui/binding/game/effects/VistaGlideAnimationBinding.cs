namespace UIBinding;

/// <summary>Restarts the tween animations on its object for true, and rewinds them for false.</summary>
public class VistaGlideAnimationBinding : BooleanBinding
{
    readonly List<TweenAnimation> anims = [];

    protected override void FindWidgets() => WorldObject.GetComponents(anims);

    protected override void ApplyNewValue(bool newValue)
    {
        foreach (var animation in anims)
        {
            if (!animation.Exists()) continue;
            if (newValue) animation.Restart();
            else animation.Rewind();
        }
    }
}
