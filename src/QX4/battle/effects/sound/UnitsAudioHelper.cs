using System.Globalization;

namespace Zarn;

/// <summary>Plays sounds by their ids in the sound table, which contains a clip and a volume for each. The player's sound settings are applied here.</summary>
/// <remarks>Sounds in the world have a play id, by which they can be stopped; it is -1 when nothing was started.</remarks>
public static partial class UnitsAudioHelper
{
    const int Nothing = -1;
    internal const string Silence = "none"; // the path of a variant that makes no sound

    static readonly Dictionary<string, string> audioNameDic = [];
    static readonly Dictionary<string, float> audioVolumeDic = [];
    static AudioClip? buttonClickAudioClip;

    /// <summary>Loads the table, with "clip" or "clip,volume" for each id. Before that there is no sound.</summary>
    /// <exception cref="FormatException">It is no table, or has a wrong volume. What comes before that is loaded.</exception>
    public static void LoadAudioConfigData()
    {
        audioNameDic.Clear();
        audioVolumeDic.Clear();
        var table = Json.Parse(Loader.AudioConfigLoader().OrNull()?.Text) as Dictionary<string, object?>
            ?? throw new FormatException("There is no sound table.");
        foreach (var (id, value) in table)
        {
            if (id.StartsWith("//", StringComparison.Ordinal)) continue;
            var parts = ValueText.Of(value).Split(',');
            audioNameDic[id] = parts[0];
            if (parts.Length > 1) audioVolumeDic[id] = float.Parse(parts[1], CultureInfo.InvariantCulture);
        }
    }

    /// <summary>The clip's path; null if the table has none.</summary>
    public static string? GetAudioPath(string clipId) => audioNameDic.GetValueOrDefault(clipId);

    public static string? GetAudioPath(string clipId, SoundType soundType) => GetAudioPath(Variant(clipId, soundType));

    [PublicApi]
    public static string? GetAudioName(string clipId) => GetAudioPath(clipId);

    [PublicApi]
    public static string? GetAudioName(string clipId, SoundType soundType) => GetAudioPath(clipId, soundType);

    /// <summary>The volume in the table; 1 by default.</summary>
    public static float GetAudioVolume(string clipId) => audioVolumeDic.GetValueOrDefault(clipId, 1);

    public static float GetAudioVolume(string clipId, SoundType soundType) => GetAudioVolume(Variant(clipId, soundType));

    public static AudioClip? GetAudioClip(string clipId) => GetAudioPath(clipId) is { } path ? Loader.AudioClipLoader(path) : null;

    /// <summary>The clip for buttons. The first id that is requested applies to all buttons.</summary>
    [PublicApi]
    public static AudioClip? GetButtonAudioClip(string clipId) =>
        buttonClickAudioClip.Exists() ? buttonClickAudioClip : buttonClickAudioClip = GetAudioClip(clipId);

    /// <summary>Plays a sound without a position in the world, such as a warning.</summary>
    public static AudioSource? PlayUIClip(string clipId) =>
        ProfileAdapter.SoundOn ? VistaTools.PlayCue(GetAudioClip(clipId), GetAudioVolume(clipId) * ProfileAdapter.SoundVolume) : null;

    /// <summary>Plays the sound of a button or another widget, which has a separate volume setting.</summary>
    public static AudioSource? PlayWidgetClip(string clipId) =>
        ProfileAdapter.SoundOn ? VistaTools.PlaySound(GetAudioClip(clipId), GetAudioVolume(clipId) * ProfileAdapter.SoundVolume) : null;

    public static int PlayClip(string clipId, Vector3 position) =>
        CanPlay(clipId, out var path, out var volume) ? AudioManager.InstAC.PlayClip(path, position, volume) : Nothing;

    /// <summary>Plays a sound attached to an object.</summary>
    public static int PlayClip(string clipId, Transform target) =>
        CanPlay(clipId, out var path, out var volume) ? AudioManager.InstAC.PlayClip(path, target, volume) : Nothing;

    public static int PlayClip(string clipKey, Vector3 position, SoundType soundType) =>
        CanPlay(Variant(clipKey, soundType), out var path, out var volume) && path != Silence ? AudioManager.InstAC.PlayClip(path, position, volume) : Nothing;

    public static void StopClip(int playID)
    {
        if (ProfileAdapter.SoundOn && AudioManager.Exist) AudioManager.Inst.StopClip(playID);
    }

    /// <summary>The sources that are still playing the given sounds.</summary>
    public static List<MyBaseAudioSource> GetAudioSourceList(List<int> playIDList) =>
        AudioManager.Exist ? AudioManager.Inst.GetAudioSourceList(playIDList) : [];

    static bool CanPlay(string key, out string path, out float volume)
    {
        (path, volume) = ("", 0);
        if (!ProfileAdapter.SoundOn || GetAudioPath(key) is not { } known) return false;
        (path, volume) = (known, GetAudioVolume(key) * ProfileAdapter.SoundVolume);
        return true;
    }

    static string Variant(string clipId, SoundType soundType) => $"{clipId}_{soundType}";

    [ResetState]
    static void Reset()
    {
        audioNameDic.Clear();
        audioVolumeDic.Clear();
        buttonClickAudioClip = null;
    }
}
