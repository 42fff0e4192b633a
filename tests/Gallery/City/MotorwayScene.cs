/*
 * Looks 7 degrees down, a little east of north.
 */
namespace Gallery.City;

public sealed class MotorwayScene() : CityScene("Low over the motorway into the city", new Vector3(960, 120, -4950), heading: 12, pitch: 7);
