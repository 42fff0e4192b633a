/*
 * Looks 9 degrees down from a height of 2350, heading 24 degrees right of north.
 */
namespace Gallery.Landscape;

public sealed class HighScene() : LandscapeScene("High above the island", new Vector3(-2600, 2350, -7600), heading: 24, pitch: 9);
