/*
 * Builds the carrier, then starts seven routines on its camera: a Circle for each of six planes
 * and one Shoot. Circle builds an NPC plane and sets its pose anew in each frame, while Shoot
 * fires the rail gun every 8 s after a first wait. The other turrets get no orders from here.
 */
using System.Collections;
using QX4.Tests;
using Zarn;
using Zarn.QX4;

namespace Gallery.Carrier;

/// <summary>The carrier defends itself: its cannons, launchers and lasers against planes that circle it, and the rail gun against a tower on the coast.</summary>
public sealed class CarrierBattleScene : CarrierScene
{
    const int Planes = 6;

    public override string Title => "The carrier's turrets, lasers and rail gun at work";

    public override float SecondsToPicture => 11.3f;

    public override void Build()
    {
        var camera = BuildCarrier(new Vector3(-420, 190, 330), new Vector3(60, 20, 60));
        for (var i = 0; i < Planes; i++) camera.StartRoutine(Circle(i));
        camera.StartRoutine(Shoot());
    }

    static IEnumerator Circle(int index)
    {
        var plane = Add("unit_prefab_MirrorPlayerPlane");
        // Hash codes 3001 to 3006 keep the planes apart, and a million HP lets them last under
        // fire.
        plane.GetComponent<UnitManager>()!.BuildUnit(new()
        {
            [CloudMsgKey.HashCode] = 3001 + index,
            [CloudMsgKey.Camp] = Camp.Blue,
            [CloudMsgKey.ManType] = UnitManType.Npc,
            [CloudMsgKey.HP] = 1e6f,
            [CloudMsgKey.UnitProperty] = new PlaneProperty { Id = 101 },
            [CloudMsgKey.CannonProperty] = new CannonProperty { Id = 21 },
            [CloudMsgKey.MissileProperty] = new MissileProperty { Id = 1 },
            [CloudMsgKey.MissileGrProperty] = new MissileProperty { Id = 31 },
            [CloudMsgKey.DecoyProperty] = new DecoyProperty { Id = 41 },
        });
        while (true)
        {
            // The planes start 60 degrees apart and move 14 degrees a second, a full circle in
            // about 26 s.
            var angle = index * 360f / Planes + Time.Now * 14;
            // The product comes before the remainder: index 3 gives 180 % 170 = 10 and a height of
            // 140.
            var (way, height) = (Mathx.Euler(0, angle, 0), 130 + 60 * index % 170);
            // FromShip turns only the position, so the ship's heading is added to the rotation as
            // well; 90 more points the nose along the circle.
            plane.Transform.SetPose(FromShip(Vector3.Transform(new Vector3(0, height, 620 + 45 * index), way)), Mathx.Euler(0, Heading + angle + 90, -35));
            yield return null;
        }
    }

    IEnumerator Shoot()
    {
        yield return new WaitSeconds(5.6f);
        while (true)
        {
            Gun.Fire();
            yield return new WaitSeconds(8);
        }
    }

    RailGunBatteryAction Gun => (RailGunBatteryAction)BattleContext.GetUnit(CarrierUnits.RailGun)!.Action!;
}
