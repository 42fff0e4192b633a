namespace Gallery.Pages;

public sealed class HangarScene() : PageScene("MainPage", "The hangar")
{
    protected override void Show(string page)
    {
        new WorldObject("Landscape").AddComponent<OrrinEngine.Landscape>();
        Engine.Instantiate(Zarn.Loader.MapPrefabLoader("Hangar")!);
        base.Show(page);
    }
}
