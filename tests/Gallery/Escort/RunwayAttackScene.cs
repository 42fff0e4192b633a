/*
 * Joins an airliner to the escort scene, moves it on through rounds 3 and 4 in turn, and then
 * sends four ground units in.
 */
using QX4.Tests;
using Zarn;

namespace Gallery.Escort;

public sealed class RunwayAttackScene() : EscortScene("Trucks and tanks attack the airliner on the runway", new Vector3(5330, 38, 1935), heading: 64, pitch: 5, fieldOfView: 22)
{
    const int FirstVehicle = 3010;

    static readonly UnitType[] vehicles = [UnitType.CannonVehicle, UnitType.MissileVehicle, UnitType.Tank, UnitType.Tank];

    public override float SecondsToPicture => 5.5f;

    public override void Build()
    {
        base.Build();
        var airliner = (NpcAirbusHierarchyKeeper)Join(EscortUnits.DescribeAirliner());
        airliner.AirbusControl!.OnEnterNextRound(3);
        airliner.AirbusControl.OnEnterNextRound(4);
        // Number and path count up together: the cannon vehicle is 3010 on path 1, the last tank
        // 3013 on path 4.
        for (var i = 0; i < vehicles.Length; i++) Join(EscortUnits.DescribeGroundUnit(FirstVehicle + i, vehicles[i], path: i + 1));
    }
}
