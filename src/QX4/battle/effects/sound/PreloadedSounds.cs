namespace Zarn;

/// <summary>
/// Loads sounds with its scene and keeps them. Clips are decoded in the background, so one that is loaded only when it is needed would miss its
/// beginning.
/// </summary>
public class PreloadedSounds : SceneBehaviour
{
    [Stored] public AudioClip[] Clips = [];

    /// <summary>Clips that sound at places in the world, several at once. They get their sources now.</summary>
    [Stored] public AudioClip[] ClipsInWorld = [];

    protected override void OnStart()
    {
        if (!AudioManager.Exist) return;
        foreach (var clip in ClipsInWorld) AudioManager.Inst.Prepare(clip.Name);
        VistaTools.FindCueSource();
    }
}
