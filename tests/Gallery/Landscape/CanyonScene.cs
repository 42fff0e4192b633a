/*
 * Looks along the canyon from inside, through LandscapeScene's shared setup.
 */
namespace Gallery.Landscape;

public sealed class CanyonScene() : LandscapeScene("In the canyon", new Vector3(560, 1015, 5150), heading: 192, pitch: 4);
