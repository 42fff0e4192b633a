namespace Zarn;

/// <summary>The sounds of manoeuvres, which stop during a pause and end when the plane is destroyed.</summary>
public partial class FightOperateController
{
    readonly Dictionary<string, int> playSpecialClip = []; // what plays, by clip
    List<MyBaseAudioSource>? audioListBeforePause;

    public void PlaySpecialMoveAudioClip(string clipId)
    {
        if (playerPlaneAction.Exists()) playSpecialClip[clipId] = UnitsAudioHelper.PlayClip(clipId, playerPlaneAction.Transform);
    }

    public void StopSpecialMoveAudioClip()
    {
        foreach (var playId in playSpecialClip.Values) UnitsAudioHelper.StopClip(playId);
        playSpecialClip.Clear();
    }

    void OnManualPauseGame(bool paused)
    {
        if (paused)
        {
            audioListBeforePause = UnitsAudioHelper.GetAudioSourceList([.. playSpecialClip.Values]);
            audioListBeforePause.RemoveAll(source => !source.Exists() || !source.IsActive);
            foreach (var source in audioListBeforePause) source.audioSource.Pause();
            return;
        }

        if (audioListBeforePause == null) return;
        foreach (var source in audioListBeforePause)
            if (!isGameOver && source.Exists())
                source.audioSource.Play();

        audioListBeforePause.Clear();
    }
}
