/*
 * Gives the shared boss picture its first boss, in the Monolith coat.
 */
using Gallery.Effects;

namespace Gallery.Flights;

public sealed class Boss1PictureScene() : BossPictureScene(1, "Monolith", new Shot(new Vector3(-4700, 620, -4300), Heading: 40, Pitch: 10, FieldOfView: 32), new Vector3(6, 185, 28));
