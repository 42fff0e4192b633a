/*
 * Starts a naval fight over a sea without land: LoadPlace supplies the sea, and Begin puts three
 * red frigates ahead and a blue wingman on either side of the player.
 */
using System.Collections;
using Zarn;
using Zarn.QX4;

namespace Gallery.Battle;

public sealed class NavalStartScene() : FightScene(GameMode.LABS_NAVAL_BATTLE, new Vector3(-900, 600, 4700), heading: 170)
{
    public override string Title => "The start of the naval battle: the patrol ahead";

    protected override IEnumerator? LoadPlace()
    {
        var sea = new WorldObject("Landscape");
        // Inactive while the component is added, so that HasLand is already false when the object
        // becomes active.
        sea.SetActive(false);
        sea.AddComponent<OrrinEngine.Landscape>().HasLand = false;
        sea.SetActive(true);
        // The sea is complete at once, so there is no routine to wait for.
        return null;
    }

    protected override void Begin(PlayerPlaneHierarchyKeeper player)
    {
        Mark(UnitType.CannonBattery, Camp.Red, "Frigate", 156, -600, 6065, "ship_prefab_FrigateModel");
        Mark(UnitType.CannonBattery, Camp.Red, "Frigate", -158, -600, 6476, "ship_prefab_FrigateModel");
        Mark(UnitType.CannonBattery, Camp.Red, "Frigate", 585, -600, 6599, "ship_prefab_FrigateModel");
        AddFighter(Camp.Blue, "Wingman 1", "Glaive", new(-90, 10, -30), default);
        AddFighter(Camp.Blue, "Wingman 2", "Glaive", new(90, 10, -30), default);
    }
}
