/*
 * Passes FlightScene a start 900 up and the same 900 as clearance.
 */
namespace Gallery.Landscape;

public sealed class HighFlightScene() : FlightScene("High flight along the coast", new Vector3(-6500, 900, -4500), heading: 60, clearance: 900);
