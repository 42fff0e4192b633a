/*
 * Answers platform questions by combining the flags of Host.
 */
namespace Zarn;

[PublicApi]
public static class EngineCompatible
{
    public static bool IsWebGLPlayer() => Host.IsWebPlayer;

    public static bool BackButtonLeavesApp => Host.IsEditor || Host.IsAndroid;
}
