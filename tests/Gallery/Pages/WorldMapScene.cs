/*
 * Prepares what the world map needs, opens its page and centres the map on a point at a given
 * level. The order matters: owners, managers, map view and camera are in place before base.Show,
 * while centring needs the board that comes with the page. Derived scenes choose point and level,
 * and some add more after base.Show.
 */
using Zarn;

namespace Gallery.Pages;

/// <summary>The world map with its page, from some distance.</summary>
public abstract class WorldMapScene(string title, int level, float x, float y) : PageScene("WorldMapPage", title)
{
    public override float SecondsToPicture => 1.5f;

    protected override void Show(string page)
    {
        // Owners map city ids to team ids. The player's team is 5, so 1001, 1002 and 1004 are its
        // own and the others belong to teams 7, 8 and 9.
        Run("""
            CS.ProfileProxyCache.TeamProfile_TeamId = 5
            ProfileMgr.TerritoryProfile.CSData = '{"owners":{"1001":5,"1002":5,"1004":5,"1003":7,"1007":7,"1008":8,"1009":8,"1011":8,"1010":9}}'
            """);
        // Each AddComponent returns the new component, and its WorldObject leads back to the same
        // object, so all four sit on "War".
        new WorldObject("War").AddComponent<Zarn.Realtime.Realtime>().WorldObject.AddComponent<RealtimeMgr>().WorldObject.AddComponent<Zarn.QX4.GWGroupMgr>().WorldObject.AddComponent<Zarn.QX4.GWAirRaidGroupMgr>();
        Engine.Instantiate(Loader.MapPrefabLoader("WorldMapView")!);
        CameraManager.Inst.uiCamera = PageMgr.UICam;
        base.Show(page);
        // The invariant culture keeps the decimal point. With a decimal comma, 1.5 would reach Lua
        // as two arguments.
        Run($"require('page.worldmap.Board').map:LuaCenterMapPosition({FormattableString.Invariant($"{x}, {y}")}, {level})");
    }
}
