/*
 * Holds compile-time constants, which are copied into the code that uses them, so assemblies that
 * refer to them must be rebuilt after a change. The title's delay, fade-in, sustain and fade-out
 * add up to 2 + 0.25 + 1 + 0.25 = 3.5 seconds, one less than firstDramaDelay.
 */
namespace Zarn;

/// <summary>Timing of the texts in a naval battle, in seconds. Fields with "scale" in their name are sizes.</summary>
public static class NBGUIData
{
    public const float timeTitleDelay = 2;
    public const float timeTitleFadein = 0.25f;
    public const float timeTitleFadeout = 0.25f;
    public const float timeTitleSustain = 1;
    public const float screenFadeoutDelay = 4;
    public const float firstDramaDelay = 4.5f;
    public const float enterSubtaskDelayAfterDramaFinish = 1;
    public const float timeTaskFadein = 0.25f;
    public const float timeTaskFadeout = 0.25f;
    public const float timeTaskSustain = 3;
    public const float txtFadeinScale = 0.7f;
    public const float txtFadeoutScale = 1;
    public const float timeDramaTxtFadein = 0.25f;
    public const float timeDramaTxtFadeout = 0.25f;
    public const float timeDramaTxtSuatain = 3.5f;
    public const float delayBetweenDramaWithinAnim = 0;
    public const float delayBetweenDramaWithoutAnim = 1;
    public const float nextSubtaskDramaDelay = 0.5f;
}
