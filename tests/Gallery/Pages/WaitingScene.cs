/*
 * Opens CurtainPage, switches RoomClient to offline before it creates a room, then lets the page
 * wait for a player.
 */
namespace Gallery.Pages;

public sealed class WaitingScene() : PageScene("CurtainPage", "Waiting for another player")
{
    protected override void Show(string page)
    {
        base.Show(page);
        RoomClient.IsOffline = true;
        RoomClient.CreateRoom("friends", null);
        Run("luaPageMgr:GetPage('CurtainPage'):WaitForPlayer(30)");
    }
}
