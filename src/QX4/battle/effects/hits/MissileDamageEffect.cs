/*
 * Enable runs a coroutine that raises the image's opacity and then lowers it, counting unscaled
 * time so that slowed or paused game time doesn't hold it up.
 */
using System.Collections;

namespace Zarn;

/// <summary>An overlay that appears when a missile hits the player and fades slowly in real time.</summary>
public class MissileDamageEffect : SceneBehaviour
{
    const float RiseSeconds = 0.2f;
    const float FadeSeconds = 3;

    [Stored] public Graphic Image;

    public bool SpriteEnabled
    {
        set
        {
            if (Image.Exists()) Image.Enabled = value;
        }
    }

    public float SpriteAlpha
    {
        set
        {
            if (Image.Exists()) Image.Color = Image.Color.WithAlpha(value);
        }
    }

    /// <summary>Starts or restarts the effect.</summary>
    public void Enable()
    {
        if (!WorldObject.ActiveInScene) return;
        // A new hit has to end the running fade first, or two coroutines would write the opacity
        // in the same frames.
        StopRoutines();
        StartRoutine(Fade());
    }

    protected override void OnCreated() => Hide();

    protected override void OnDisabled()
    {
        StopRoutines();
        Hide();
    }

    IEnumerator Fade()
    {
        SpriteEnabled = true;
        for (var age = 0f; age < RiseSeconds + FadeSeconds; age += Time.UnscaledDelta)
        {
            // Age 0.1 gives 0.1 / 0.2 = 0.5 while rising; age 1.7 gives 1 - 1.5 / 3 = 0.5 while
            // fading.
            SpriteAlpha = age < RiseSeconds ? age / RiseSeconds : 1 - (age - RiseSeconds) / FadeSeconds;
            yield return null;
        }

        Hide();
    }

    void Hide() => (SpriteAlpha, SpriteEnabled) = (0, false);
}
