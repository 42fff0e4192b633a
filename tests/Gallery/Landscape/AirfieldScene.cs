/*
 * Shows the airfield from a low, fixed viewpoint; LandscapeScene does the rest.
 */
namespace Gallery.Landscape;

public sealed class AirfieldScene() : LandscapeScene("The airfield", new Vector3(-4440, 45, -1120), heading: 42, pitch: 5);
