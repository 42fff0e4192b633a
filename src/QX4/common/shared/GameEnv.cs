namespace Zarn;

/// <summary>Saves the local profile when the program is minimised or ends, and has a hook that runs every <see cref="REPEAT_INTERVAL"/> seconds of game time.</summary>
public class GameEnv : MonoSingleton<GameEnv>
{
    public static float REPEAT_INTERVAL;

    float nextRepeatTime;

    protected virtual void RepeatingCall() { }

    protected override void Construct() => Engine.Keep(WorldObject);

    protected override void Release() { }

    protected override void OnStart()
    {
        WorldObject.Name = "GameEnv";
        nextRepeatTime = Time.Now + REPEAT_INTERVAL;
    }

    protected override void OnUpdate()
    {
        if (Time.Now <= nextRepeatTime) return;
        nextRepeatTime = Time.Now + REPEAT_INTERVAL;
        RepeatingCall();
    }

    protected override void OnAppPause(bool paused)
    {
        if (paused) ProfileAdapter.SaveLocalUserProfile();
    }

    protected override void OnQuit() => ProfileAdapter.SaveLocalUserProfile();

    static GameEnv() => Reset();

    [ResetState]
    static void Reset() => REPEAT_INTERVAL = 1;
}
