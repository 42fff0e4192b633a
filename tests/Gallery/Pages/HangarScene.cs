namespace Gallery.Pages;

public sealed class HangarScene() : PageScene("MainPage", "The hangar")
{
    public override float SecondsToPicture => 2.4f;

    public override float Tolerance => 0.008f; // now and then the fighter tries its rudders

    protected override void Show(string page)
    {
        new WorldObject("Landscape").AddComponent<OrrinEngine.Landscape>();
        Engine.Instantiate(Zarn.Loader.MapPrefabLoader("Hangar")!);
        Run("local marks = require 'core.Marks' marks.open() marks.see('StartBtn')"); // a first visit's guide would darken the picture
        base.Show(page);
    }
}
