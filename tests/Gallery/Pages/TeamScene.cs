/*
 * Replaces FetchTeams before TeamPage opens, then marks the player as a member of a team of 7
 * whose name contains markup.
 */
namespace Gallery.Pages;

public sealed class TeamScene() : PageScene("TeamPage", "Writing to one's team")
{
    protected override void Show(string page)
    {
        Run("require('page.TeamPage').FetchTeams = function() end"); // no server
        base.Show(page);
        Run("""
            local model = luaPageMgr:GetPage('TeamPage').model
            model.IsInTeam, model.Name, model.Members, model.CanAsk = true, '<i>Night Owls</i>', 7, true
            """);
    }
}
