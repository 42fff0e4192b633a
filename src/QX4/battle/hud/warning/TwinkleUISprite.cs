namespace Zarn;

/// <summary>Makes an image blink once: it becomes almost transparent and visible again.</summary>
public class TwinkleUISprite : SceneBehaviour
{
    const float Darkest = 0.1f;

    /// <summary>The image; by default the one on the same object.</summary>
    [Stored] public Image? tarImage;

    /// <summary>Change of opacity per second.</summary>
    [Stored] public float speed = 20;

    float a = 1;

    public enum State
    {
        none = 0,
        lighting = 1,
        darking = 2,
    }

    public State curState { get; private set; }

    /// <summary>Starts blinking, unless it is in progress.</summary>
    public void Twinkle()
    {
        if (curState == State.none) curState = State.darking;
    }

    protected override void OnCreated() => tarImage = tarImage.OrNull() ?? GetComponent<Image>();

    protected override void OnUpdate()
    {
        if (curState == State.none) return;
        (a, curState) = curState switch
        {
            State.darking when a > Darkest => (a - Time.Delta * speed, State.darking),
            State.darking => (Darkest, State.lighting),
            _ when a < 1 => (a + Time.Delta * speed, State.lighting),
            _ => (1, State.none),
        };
        if (tarImage.Exists()) tarImage.Color = tarImage.Color with { A = Mathx.Clamp01(a) };
    }
}
