namespace Zarn;

/// <summary>
/// Loads sounds with its scene and holds them. Clips are decoded in the background, so one that is first loaded by a shot or a hit would miss its
/// own beginning.
/// </summary>
public class PreloadedSounds : SceneBehaviour
{
    [Stored] public AudioClip[] Clips = [];
}
