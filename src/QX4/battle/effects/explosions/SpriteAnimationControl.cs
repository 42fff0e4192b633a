namespace Zarn;

/// <summary>Turns the animation of the sprite on its object on and off.</summary>
public class SpriteAnimationControl : SceneBehaviour
{
    const string StateEnable = "Enable";

    public Animator animator;
    public SpriteRenderer renderer;

    public void Play() => animator.SetBool(StateEnable, true);

    public void Stop() => animator.SetBool(StateEnable, false);

    protected override void OnCreated()
    {
        (animator, renderer) = (GetComponent<Animator>()!, GetComponent<SpriteRenderer>()!);
        if (animator.Exists()) animator.Prepare(StateEnable);
    }
}
