/*
 * Opens FlightPage through PageScene's own Show, with no further preparation.
 */
namespace Gallery.Pages;

public sealed class FlightChoiceScene() : PageScene("FlightPage", "Where to fly");
