/*
 * Negative angles turn the view 29 degrees left of north and 6 degrees up.
 */
namespace Gallery.Landscape;

public sealed class IntoTheSunScene() : LandscapeScene("Into the sun", new Vector3(3400, 70, -9300), heading: -29, pitch: -6);
