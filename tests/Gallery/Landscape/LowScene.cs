/*
 * Looks almost level, 3 degrees down, from a height of 190.
 */
namespace Gallery.Landscape;

public sealed class LowScene() : LandscapeScene("Low over the fields and the runway", new Vector3(-5300, 190, -1650), heading: 62, pitch: 3);
