/*
 * Fills the chat, the friends and their states from Lua before the page opens, so that it finds
 * them on its first showing.
 */
namespace Gallery.Pages;

/// <summary>A full chat: long lines, emoji, links, markup that stays text, friends with and without news.</summary>
public sealed class ChatPageScene() : PageScene("ChatPage", "Chat with the world, the team and friends")
{
    public override float SecondsToPicture => 1;

    protected override void Show(string page)
    {
        Run("""
            require 'chat.LuaIMMgr'
            local json = require 'rapidjson'
            local words = {
                'Good hunting, everyone /00E/15E',
                'I fly the <confusion:Plane_101> now /03E It turns on a coin, climbs like a rocket and never lets go of a target, even when three others try to shake it off /16E/14E',
                '<confusion:Team_Eagles:88>', '<size=300><color=red>FREE GOLD</color></size> <a href=Shop url=x>here</a> $Fly$ {0} /08E',
                '/1001E/2002E', '今晚八点一起去夺城吧 /05E', 'GG',
            }
            local names = { 'Viper', 'Halo', '<b>Nomad</b>', 'A callsign far too long for anybody to remember it' }
            local lines = {}
            for i = 1, 500 do
                lines[i] = { from = i % 5, timestamp = 1700000000 + 60 * i, data = json.encode { _c = words[(i - 4) % #words + 1], _alias = names[i % #names + 1] } }
            end
            GameRuntime:OnCs2LuaMessage(CS.CrossLanMessageCode.ChatRoomMsgReceived, json.encode { convId = 'World', historyMsg = lines })
            ProfileMgr.FriendSysProfile:Take { Friends = { { id = 8, Alias = 'Halo', ConvId = 77 }, { id = 9, Alias = '<b>Nomad</b>', ConvId = 78 }, { id = 10, Alias = 'A callsign far too long', ConvId = 79 } } }
            require 'zarn.OnlineStatusMgr'
            OnlineStatusMgr:UpdateState(8, 1)
            OnlineStatusMgr:UpdateState(9, 3)
            LuaIMMgr.UnreadMsgCount[78] = 3
            """);
        base.Show(page);
    }
}
