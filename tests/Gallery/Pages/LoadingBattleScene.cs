/*
 * Opens LoadingPage and fills the game room with eight players in two camps, as the page's
 * ShowSides expects to find them. The room must be complete before that call.
 */
using Zarn;
using Zarn.QX4;

namespace Gallery.Pages;

public sealed class LoadingBattleScene() : PageScene("LoadingPage", "Loading a battle between two sides")
{
    public override float SecondsToPicture => 1.6f;

    protected override void Show(string page)
    {
        base.Show(page);
        var room = Nexo.GameRoomMgr.Inst;
        (room.GameMode, room.MyCamp) = (GameMode.NEXO_VER_4V4, Camp.Blue);
        string[] names = ["Viper", "Kestrel", "<b>Halo</b>", "A rather long name of a pilot 32", "雷鳥", "Moss", "Ada", "Tern"];
        // Read by the index of the name, so there must be at least as many planes as names.
        int[] planes = [101, 106, 101, 106, 101, 101, 106, 101];
        // Even indices go to Blue and odd ones to Red, four each. Viper, at 0, is Blue like
        // MyCamp, and Kestrel, at 1, is Red.
        room.ActorsProperties = [.. names.Select((name, i) => new Dictionary<byte, object?>
        {
            [CloudMsgKey.UserId] = $"{i}", [CloudMsgKey.NickName] = name, [CloudMsgKey.PlaneIds] = new[] { planes[i] },
            [CloudMsgKey.Camp] = (byte)(i % 2 == 0 ? Camp.Blue : Camp.Red),
        })];
        Run("local page = luaPageMgr:GetPage('LoadingPage') page:SetActive('Logo', false) page:ShowSides()"); // the loading scene has no logo
    }
}
