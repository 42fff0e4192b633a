namespace Gallery.City;

public sealed class AirportScene() : CityScene("The city's airport", new Vector3(6180, 190, 1880), heading: 52, pitch: 14);
