/*
 * Passes FlightScene a start only 60 up, with a clearance of 50.
 */
namespace Gallery.Landscape;

public sealed class LowFlightScene() : FlightScene("Low flight from the runway into the mountains", new Vector3(-5300, 60, -1650), heading: 50, clearance: 50);
