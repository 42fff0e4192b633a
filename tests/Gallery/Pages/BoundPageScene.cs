/*
 * Opens SamplePage with PageScene's own Show and adds no data.
 */
namespace Gallery.Pages;

public sealed class BoundPageScene() : PageScene("SamplePage", "A list of 10,000 and other bindings on a Lua page");
