/*
 * Replaces FetchTeams with an empty function before TeamPage opens, then writes a list of teams
 * into its model.
 */
namespace Gallery.Pages;

public sealed class TeamListScene() : PageScene("TeamPage", "Teams to join")
{
    protected override void Show(string page)
    {
        Run("require('page.TeamPage').FetchTeams = function() end"); // no server
        base.Show(page);
        // The teams get 3, 6, 9 and 12 members. One name contains markup and one is long, as a
        // test of the rows.
        Run("""
            local model, rows = luaPageMgr:GetPage('TeamPage').model, {}
            for i, name in ipairs { 'Night Owls', '<b>Seventh Wing</b>', 'Those who land last, if at all', '雷鳥隊' } do rows[i] = { Name = name, Members = 3 * i } end
            model.Teams, model.HasTeams, model.CanAsk = rows, true, true
            """);
    }
}
