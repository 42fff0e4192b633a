/*
 * Views the coast from high up, with the setup inherited from LandscapeScene.
 */
namespace Gallery.Landscape;

public sealed class CoastScene() : LandscapeScene("Along the coast", new Vector3(-5200, 900, -5200), heading: 42, pitch: 6);
