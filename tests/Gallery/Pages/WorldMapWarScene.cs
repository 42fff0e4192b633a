/*
 * Opens the map around (26, 9) and adds an attack on city 1008, a trade at city 1010 and a raid
 * there. The groups go into GWGroupMgr.Inst, which exists only once base.Show has run.
 */
using Zarn;
using Zarn.QX4;

namespace Gallery.Pages;

public sealed class WorldMapWarScene() : WorldMapScene("An attack, a trade that can be intercepted, and an air raid", level: 2, x: 26, y: 9)
{
    public override float SecondsToPicture => 3.1f;

    protected override void Show(string page)
    {
        base.Show(page);
        var now = DateTimeOffset.UtcNow.ToUnixTimeSeconds();
        Add(GWGroupMgr.GetCityBattleId(1008, 1), state: 0, now);
        // The trade began 6 of its 60 seconds ago, so it is a tenth of its way along from the
        // first frame, while the attack begins now.
        Add(GWGroupMgr.GetTradeBattleId(1010), state: 3, now - 6);
        Run("require('page.worldmap.Board'):ShowRaid(1010)");
    }

    /// <summary>
    /// Replaces a group that has the same id. Times are Unix seconds, and numbers are passed as
    /// long throughout, hence 60L.
    /// </summary>
    static void Add(string id, long state, long start) =>
        GWGroupMgr.Inst.GWGroups[id] = GWGroup.FromDictionary(new() { ["id"] = id, ["state"] = state, ["startTime"] = start, ["totalTime"] = 60L })!;
}
