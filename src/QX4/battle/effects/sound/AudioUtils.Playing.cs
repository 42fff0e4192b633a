namespace Zarn;

// Playing and stopping, with the player's volume settings.
public static partial class AudioUtils
{
    static float PilotVolume => ProfileProxyCache.LocalSettings_PilotSoundVolume;

    public static bool IsAudioExist(string clipId) => !string.IsNullOrEmpty(UnitsAudioHelper.GetAudioPath(clipId));

    public static AudioSource? PlayUIClip(string clipId) => UnitsAudioHelper.PlayUIClip(clipId);

    public static void PlayIngameOrder() => PlayUIClip("Ingameorder");

    /// <param name="queue">True waits until no other voice is playing.</param>
    [PublicApi]
    public static void PlayVoice(string voiceName, bool queue) => VoiceMgr.Inst.PlayVoice(voiceName, queue, VoiceType.Common);

    /// <inheritdoc cref="PlayVoice"/>
    public static void PlayPilotVoice(string voiceName, bool queue)
    {
        if (PilotVolume > 0) VoiceMgr.Inst.PlayVoice(voiceName, queue, VoiceType.Pilot);
    }

    /// <param name="voiceName">The clip's name without the suffix for the gender.</param>
    public static void PlaySpecifyPilotVoice(string voiceName, int pilotCfgId) => PlayPilotVoice(GetVoiceClipWithGender(voiceName, GenderOf(pilotCfgId)), queue: false);

    [PublicApi]
    public static void StopPlayVoice() => VoiceMgr.Inst.StopVoice();

    /// <summary>Plays a voice clip from the sound table immediately, without <see cref="VoiceMgr"/>. Null if voices are muted or the clip is missing.</summary>
    public static AudioClip? PlayVoiceClip(string clipId, VoiceType voiceType)
    {
        if (voiceType == VoiceType.Common && !ProfileAdapter.SoundOn) return null;
        var volume = UnitsAudioHelper.GetAudioVolume(clipId) * (voiceType == VoiceType.Pilot ? PilotVolume : ProfileAdapter.SoundVolume);
        var clip = UnitsAudioHelper.GetAudioClip(clipId);
        if (AudioManager.Exist) AudioManager.Inst.PlayVoiceOneShot(clip, volume, voiceType);
        return clip;
    }
}
