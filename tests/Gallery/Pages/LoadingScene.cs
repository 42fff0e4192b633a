/*
 * Opens LoadingPage alone, without the players that LoadingBattleScene adds.
 */
namespace Gallery.Pages;

public sealed class LoadingScene() : PageScene("LoadingPage", "Loading");
