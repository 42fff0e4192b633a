namespace Zarn;

/// <summary>
/// Decides which voices are played. A voice waits for a moment, in which a more important one of its group can replace it. Real time is used, so
/// voices continue during a pause. Scripts fill the three tables.
/// </summary>
public class VoiceMgr : MonoSingletonAC<VoiceMgr>
{
    /// <summary>Broadcast with the clip's id and duration when a pilot begins to speak.</summary>
    public const string PilotSpeaks = "PilotSpeaks";

    /// <summary>Delay of voices in a battle, in seconds.</summary>
    public const float VoicePlayDelay = 0.1f;

    /// <summary>Priorities by voice name. Values with the same hundreds form a group, in which the lowest has priority; 0 belongs to no group.</summary>
    public static readonly Dictionary<string, int> VoicePeriod = [];

    /// <summary>The probability that a voice is played; 1 by default.</summary>
    public static readonly Dictionary<string, float> SpecialPlayProb = [];

    public static readonly Dictionary<string, bool> DonotPlayWhileOtherIsPlaying = [];

    /// <summary>Voices that may sound at the same time.</summary>
    readonly List<PendingVoice> pendingList = [];

    /// <summary>Voices that play one after another, and only while <see cref="pendingList"/> is empty.</summary>
    readonly List<PendingVoice> voiceQueue = [];

    public bool AnyOnePlaying => pendingList.Exists(static voice => voice.isPlaying);

    public static int GetPeriod(string voiceName) => VoicePeriod.GetValueOrDefault(voiceName);

    public static bool IsSameGroup(int period1, int period2) => period1 / 100 == period2 / 100;

    public static float GetGameTime() => (float)Time.RealSinceStartup;

    public void PlayVoice(string voiceName, bool queue, VoiceType voiceType)
    {
        var voice = new PendingVoice { voiceName = voiceName, period = GetPeriod(voiceName), enterTime = GetGameTime(), voiceType = voiceType };
        var rival = pendingList.FindIndex(other => voice.period > 0 && other.Age < VoicePlayDelay && IsSameGroup(voice.period, other.period));
        if (queue) voiceQueue.Add(voice);
        else if (rival < 0) pendingList.Add(voice);
        else if (voice.period < pendingList[rival].period) pendingList[rival] = voice;
    }

    /// <summary>Stops the current voice and clears the queue.</summary>
    public void StopVoice()
    {
        pendingList.Clear();
        voiceQueue.Clear();
        if (!AudioManager.Exist) return;
        AudioManager.Inst.StopVoice(VoiceType.Common);
        AudioManager.Inst.StopVoice(VoiceType.Pilot);
    }

    protected override void Construct() => WorldObject.Name = nameof(VoiceMgr);

    protected override void Release() { }

    protected override void OnUpdate()
    {
        TryPlayPendingVoice();
        PruneCompleteVoice(pendingList);
        PruneCompleteVoice(voiceQueue);
    }

    static void PruneCompleteVoice(List<PendingVoice> voices) => voices.RemoveAll(static voice => voice.isPlaying && voice.length < voice.Age);

    void TryPlayPendingVoice()
    {
        foreach (var voice in pendingList)
            if (voice.IsDue)
                PlayPendingVoice(voice);

        if (pendingList.Count == 0 && voiceQueue is [{ IsDue: true } next, ..]) PlayPendingVoice(next);
    }

    /// <summary>Plays a voice. One that can't be played counts as started, with a length of 0.</summary>
    void PlayPendingVoice(PendingVoice voice)
    {
        voice.enterTime = GetGameTime();
        try
        {
            var clipId = CfgDataCollection.GetVoiceCfgData().GetClipId(voice.voiceName);
            var yields = DonotPlayWhileOtherIsPlaying.GetValueOrDefault(voice.voiceName) && AnyOnePlaying;
            if (yields || !AudioUtils.IsAudioExist(clipId) || !VoiceCfgData.Dice.Chance(SpecialPlayProb.GetValueOrDefault(voice.voiceName, 1))) return;

            voice.length = (float)(AudioUtils.PlayVoiceClip(clipId, voice.voiceType).OrNull()?.Length ?? 0);
            if (voice.voiceType == VoiceType.Pilot) Messenger<string, float>.Broadcast(PilotSpeaks, clipId, voice.length, MessengerMode.DontRequireListener);
        }
        catch (Exception error)
        {
            Log.Exception(error);
            Debugger.LogError($"播放音效错误,请检查:{error.StackTrace}");
            Debugger.LogError($"voiceName = {voice.voiceName}");
        }
        finally
        {
            voice.isPlaying = true;
        }
    }

    [ResetState]
    static void Reset()
    {
        VoicePeriod.Clear();
        SpecialPlayProb.Clear();
        DonotPlayWhileOtherIsPlaying.Clear();
    }

    sealed class PendingVoice
    {
        public bool isPlaying;
        public required string voiceName;
        public int period;

        /// <summary>The time at which the voice was queued or, once it plays, started.</summary>
        public float enterTime;

        public float length;
        public VoiceType voiceType;

        public float Age => GetGameTime() - enterTime;

        public bool IsDue => !isPlaying && (!BattleManager.Exist || Age >= VoicePlayDelay);
    }
}
