/*
 * Opens PilotPage through PageScene's own Show, with no further preparation.
 */
namespace Gallery.Pages;

public sealed class PilotChoiceScene() : PageScene("PilotPage", "Who flies");
