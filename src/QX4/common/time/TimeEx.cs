namespace Zarn;

/// <summary>Pauses the game. During a pause game time runs on extremely slowly, so that nothing divides by a time step of 0.</summary>
public static class TimeEx
{
    public const float PAUSE_SCALE = 0.00001f;
    public const float RESUME_SCALE = 1;

    public static bool IsPaused => MathF.Abs(Time.Scale) < 0.0001f;

    public static void PauseTime() => SetScale(PAUSE_SCALE, paused: true);

    public static void ResumeTime() => SetScale(RESUME_SCALE, paused: false);

    static void SetScale(float scale, bool paused)
    {
        if (!Mathx.Approximately(Time.Scale, scale)) Messenger<bool>.Broadcast("ManualPauseGame", paused);
        Time.Scale = scale;
    }
}
