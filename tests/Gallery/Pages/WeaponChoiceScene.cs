/*
 * Stores 128 power crystals before WeaponPage opens, then chooses the second missile, as Lua
 * counts from 1.
 */
namespace Gallery.Pages;

public sealed class WeaponChoiceScene() : PageScene("WeaponPage", "What the fighter carries")
{
    protected override void Show(string page)
    {
        Preferences.SetInt("PowerCrystals", 128);
        base.Show(page);
        Run("local page = luaPageMgr:GetPage('WeaponPage') page:Choose(page.model.Missiles[2])");
    }
}
