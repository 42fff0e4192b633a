/*
 * Gives the shared boss picture its second boss, in the Scythe coat.
 */
using Gallery.Effects;

namespace Gallery.Flights;

public sealed class Boss2PictureScene() : BossPictureScene(2, "Scythe", new Shot(new Vector3(3000, 900, -3000), Heading: -40, Pitch: 10, FieldOfView: 32), new Vector3(10, 175, -42));
