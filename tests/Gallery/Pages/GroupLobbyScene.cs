/*
 * Opens GroupPage and then overwrites its model with four made-up groups, outside any group of
 * one's own.
 */
namespace Gallery.Pages;

public sealed class GroupLobbyScene() : PageScene("GroupPage", "Groups that wait for players")
{
    protected override void Show(string page)
    {
        base.Show(page);
        // Rows alternate between two kinds of battle and hold 1 to 4 players of 8. One name
        // contains markup and one is long, to show how the list copes with them.
        Run("""
            local model, rows = luaPageMgr:GetPage('GroupPage').model, {}
            for i, name in ipairs { 'Viper', '<b>Halo</b>', 'A rather long name of a pilot 32', '雷鳥' } do
                rows[i] = { Leader = name, Battle = LanguageManager:GetValue(i % 2 == 1 and 'TeamFight' or 'LastOneFlying'), Players = i, Places = 8 }
            end
            model.IsInGroup, model.CanAsk, model.LobbyState, model.Groups = false, true, 'OpenGroupsTip', rows
            """);
    }
}
