using Gallery.Effects;
using Gallery.Interface;
using Zarn;

namespace Gallery.Battle;

/// <summary>A fighter to fly with the game's own keys, mouse and gamepad, over the landscape.</summary>
public sealed class TestPilotScene : EffectScene
{
    public override string Title => "Fly: mouse or W A S D, Shift, Ctrl, Q, E, R, F";

    public override float SecondsToPicture => 3;

    public override void Build()
    {
        new WorldObject("Landscape").AddComponent<OrrinEngine.Landscape>();
        var player = Add("unit_prefab_PlayerPlane");
        player.Transform.SetPose(new Vector3(-6600, 260, -2200), Mathx.Euler(0, 62, 0));
        var keeper = player.GetComponent<PlayerPlaneHierarchyKeeper>()!;
        AddPlane("Cinder", Vector3.Zero, Vector3.Zero).Transform.SetParent(keeper.EccentricWheel, keepWorld: false);

        keeper.ExecuteOrder.AwakeExecuteOrder();
        var fly = keeper.FlyController;
        var setter = new FlySystemParamsSetter(new QXFlyCfgDataProvider());
        setter.ApplyArgsFromConfigFile(fly);
        (fly.planeSpeed, fly.agility, fly.flyParams.planeRotateSpeed) = (200, 40, new Vector2(40));
        setter.RefreshFlyControlParams(fly);
        keeper.ExecuteOrder.ResetAllAfterBuildUnit();
        keeper.PlayerEnterAnimTrigger.PlayEmptyAnim();

        var marks = Look.AddCanvas(keeper.MainCamera).WorldObject.AddComponent<AimMarks>();
        marks.Fly = fly;
    }
}
