namespace UIBinding;

/// <summary>Restarts the tween animations on its object when the value becomes true, and rewinds them when it becomes false.</summary>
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
