/*
 * Looks 17 degrees down, so the horizon stays near the top.
 */
namespace Gallery.City;

public sealed class CityFromAboveScene() : CityScene("The city from 3,000 m, over the sea", new Vector3(-8200, 3000, -5200), heading: 62, pitch: 17);
