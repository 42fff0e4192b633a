/*
 * Gives the shared boss picture its third boss, in the Umbra coat.
 */
using Gallery.Effects;

namespace Gallery.Flights;

public sealed class Boss3PictureScene() : BossPictureScene(3, "Umbra", new Shot(new Vector3(-3000, 1300, 3500), Heading: 100, Pitch: 10, FieldOfView: 32), new Vector3(14, 245, 24));
