/*
 * A pitch of 90 turns the camera straight down.
 */
namespace Gallery.City;

public sealed class CityMapScene() : CityScene("The city straight from above", new Vector3(0, 22_000, 0), heading: 0, pitch: 90);
