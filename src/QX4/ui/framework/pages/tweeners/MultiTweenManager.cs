/// <summary>Plays all tweens on an object and its descendants as one animation.</summary>
public class MultiTweenManager : SceneBehaviour
{
    public Sequence? sequence;

    /// <summary>Destroys the object at the end.</summary>
    [Stored] public bool autoDestroy;

    /// <summary>Plays the tweens one after another instead of in parallel.</summary>
    [Stored] public bool inQueue;

    /// <summary>Called once, at the end of the next animation.</summary>
    public Action? onComplete;

    public void Init()
    {
        sequence = Tweens.Sequence().Keep();
        sequence.Pause();
        foreach (var animation in WorldObject.GetComponentsInChildren<TweenAnimation>())
        {
            animation.PlaysOnStart = false;
            animation.Play();
            if (inQueue) sequence.Append(animation.Tween);
            else sequence.Join(animation.Tween);
        }
    }

    public void Play() => sequence?.OnComplete(Finish).Play();

    public void Pause() => sequence?.Pause();

    public void Kill(bool complete) => sequence?.Kill(complete);

    protected override void OnCreated() => Init();

    protected override void OnDestroyed()
    {
        sequence?.Kill();
        sequence = null;
    }

    void Finish()
    {
        var call = onComplete;
        onComplete = null;
        call?.Invoke();
        if (!autoDestroy || !this.Exists()) return;
        sequence?.Kill();
        Engine.DestroyNow(WorldObject);
    }
}
