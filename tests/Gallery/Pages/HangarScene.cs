namespace Gallery.Pages;

public sealed class HangarScene() : PageScene("MainPage", "The hangar");
