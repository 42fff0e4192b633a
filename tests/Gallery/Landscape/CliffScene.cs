/*
 * Puts LandscapeScene's camera low and near a cliff, nearly level.
 */
namespace Gallery.Landscape;

public sealed class CliffScene() : LandscapeScene("Close to a cliff", new Vector3(-4300, 30, -7100), heading: 10, pitch: 2);
