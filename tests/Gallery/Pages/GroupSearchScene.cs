/*
 * Lets GroupScene fill the page, then switches the same model to searching.
 */
namespace Gallery.Pages;

public sealed class GroupSearchScene() : GroupScene("A group that searches for its battle, with the radar")
{
    public override float SecondsToPicture => 2.6f;

    protected override void Show(string page)
    {
        base.Show(page);
        // Only what differs is set; seats and chat stay. The start button becomes an enabled
        // 'Cancel', and the choices that GroupScene allowed are closed.
        Run("""
            local model = luaPageMgr:GetPage('GroupPage').model
            model.IsSearching, model.State, model.Go, model.CanGo = true, 'SearchingBattle', 'Cancel', true
            model.IsChoosing, model.CanChange, model.CanChangeLandscape, model.CanChangeLevel = false, false, false, false
            """);
    }
}
