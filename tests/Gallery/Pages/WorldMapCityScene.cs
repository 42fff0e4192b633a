/*
 * Shows the map at level 3 around (10, 0), then opens the panel of city 1010.
 */
namespace Gallery.Pages;

public sealed class WorldMapCityScene() : WorldMapScene("The panel of a city on the world map", level: 3, x: 10, y: 0)
{
    protected override void Show(string page)
    {
        base.Show(page);
        Run("luaPageMgr:GetPage('WorldMapPage'):ShowCity(1010)");
    }
}
