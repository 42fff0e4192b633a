namespace Zarn;

/// <summary>
/// Loads sounds with its scene and keeps them. Clips are decoded in the background, so one that is loaded only when it is needed would miss its
/// beginning.
/// </summary>
public class PreloadedSounds : SceneBehaviour
{
    [Stored] public AudioClip[] Clips = [];
}
