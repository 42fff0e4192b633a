using System.Globalization;

namespace Zarn;

/// <summary>Plays sounds by the names of the sound table, which has a path for each and how loud it is.</summary>
public static partial class UnitsAudioHelper
{
    static readonly Dictionary<string, (string Path, float Volume)> sounds = [];

    /// <summary>Reads the table. Until then there is no sound.</summary>
    public static void LoadAudioConfigData()
    {
        sounds.Clear();
        foreach (var (name, value) in Json.Parse(Loader.AudioConfigLoader().OrNull()?.Text) as Dictionary<string, object?> ?? [])
        {
            if (name.StartsWith("//", StringComparison.Ordinal)) continue;
            var parts = ValueText.Of(value).Split(',');
            sounds[name] = (parts[0], parts.Length > 1 ? float.Parse(parts[1], CultureInfo.InvariantCulture) : 1);
        }
    }

    public static string? GetAudioPath(string clipId) => sounds.TryGetValue(clipId, out var sound) ? sound.Path : null;

    public static float GetAudioVolume(string clipId) => sounds.TryGetValue(clipId, out var sound) ? sound.Volume : 1;

    public static AudioClip? GetAudioClip(string clipId) => GetAudioPath(clipId) is { } path ? Loader.AudioClipLoader(path) : null;

    public static void PlayClip(string clipId, Vector3 position)
    {
        if (!ProfileAdapter.SoundOn) return;
        var clip = GetAudioClip(clipId);
        if (clip.Exists()) AudioSource.PlayAt(clip, position, GetAudioVolume(clipId) * ProfileAdapter.SoundVolume);
    }

    [ResetState]
    static void Reset() => sounds.Clear();
}
