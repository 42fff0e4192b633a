/*
 * Looks over the airport from a height of 95, 9 degrees down.
 */
namespace Gallery.City;

public sealed class AirportScene() : CityScene("The city's airport", new Vector3(6390, 95, 2110), heading: 54, pitch: 9);
