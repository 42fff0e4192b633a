/*
 * Opens RoomPage through its own open function, with the second mode's first field, instead of
 * ShowBasePage.
 */
namespace Gallery.Pages;

public sealed class RoomChoiceScene() : PageScene("RoomPage", "The choices before a room battle")
{
    protected override void Show(string page) => Run("require('page.RoomPage').open(require('battle.Modes').rows[2][1])");
}
