namespace Zarn;

/// <summary>Turns the animation of the sprite on its object on and off.</summary>
public class SpriteAnimationControl : SceneBehaviour
{
    const string state_enable = "Enable";

    public Animator animator;
    public SpriteRenderer renderer;

    public void Play() => animator.SetBool(state_enable, true);

    public void Stop() => animator.SetBool(state_enable, false);

    protected override void OnCreated()
    {
        (animator, renderer) = (GetComponent<Animator>()!, GetComponent<SpriteRenderer>()!);
        if (animator.Exists()) animator.Prepare(state_enable);
    }
}
