/*
 * Looks almost level along the shore, only 3 degrees down.
 */
namespace Gallery.City;

public sealed class CityNearScene() : CityScene("Along the shore, 200 m high", new Vector3(-500, 200, -5900), heading: 22, pitch: 3);
