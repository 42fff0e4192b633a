/*
 * Sets up a survival fight beside a harbour, with three red fighters against the player and two
 * blue ones. Begin places them all, then starts Explode on the player for a single blast in the
 * distance.
 */
using System.Collections;
using Gallery.Landscape;
using Zarn;
using Zarn.QX4;

namespace Gallery.Battle;

public sealed class TeamFightScene() : FightScene(GameMode.SURVIVAL, new Vector3(-3000, 430, -3900), heading: 58)
{
    public override string Title => "A team fight off the harbour";

    protected override void Begin(PlayerPlaneHierarchyKeeper player)
    {
        TownScene.AddHarbour();
        AddFighter(Camp.Red, "Viper", "Scythe", new(-40, 30, 190), new(-2, 6, -48));
        AddFighter(Camp.Red, "Jackal", "Boulder", new(-500, 150, 1250), new(0, 70, -30));
        AddFighter(Camp.Red, "Raven", "Umbra", new(900, 110, 1500), new(0, -60, 40));
        AddFighter(Camp.Blue, "Falcon", "Glaive", new(-62, 4, 0), new(0, 2, -22));
        AddFighter(Camp.Blue, "Heron", "Monolith", new(420, 70, 500), new(0, -18, 35));
        player.StartRoutine(Explode());
    }

    IEnumerator Explode()
    {
        // Tied to SecondsToPicture, so that the blast is half a second old in the picture even if
        // that time changes.
        yield return new WaitSeconds(SecondsToPicture - 0.5f);
        ExplosionManager.OtherPlaneExplosion(At(-210, 110, 1650));
    }
}
