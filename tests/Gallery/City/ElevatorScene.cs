/*
 * The negative pitch raises the view by 6 degrees.
 */
namespace Gallery.City;

public sealed class ElevatorScene() : CityScene("The space elevator before the city", new Vector3(-4650, 420, -3300), heading: 62, pitch: -6);
