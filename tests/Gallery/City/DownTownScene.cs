/*
 * Looks north-east over the houses, 14 degrees down.
 */
namespace Gallery.City;

public sealed class DownTownScene() : CityScene("Down town from 1,000 m", new Vector3(-900, 1000, -4300), heading: 45, pitch: 14);
