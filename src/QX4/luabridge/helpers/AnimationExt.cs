/*
 * Passes clip playback straight to Extensionstatic, where a null callback or a scene without a
 * Coroutine_Runner throws.
 */
namespace Zarn;

public static class AnimationExt
{
    /// <inheritdoc cref="Extensionstatic.AnimationPlayCallThreeMeth"/>
    public static void AnimationPlayCallThreeMeth(ClipPlayer animation, string clipName, bool useTimeScale, Action callback) =>
        Extensionstatic.AnimationPlayCallThreeMeth(animation, clipName, useTimeScale, callback);
}
