using Zarn;

namespace QX4.Tests;

/// <summary>The player's plane with its real template and tuning, high above nothing. A script flies it, or the given devices do.</summary>
sealed class TestFlight
{
    public TestFlight(float speed = 200, float agility = 40, IInputSource? devices = null, string template = "unit_prefab_PlayerPlane", Vector3? start = null)
    {
        Input.Source = devices ?? Input.Source;
        if (!PageMgr.UIParent.Exists()) new WorldObject("UIParent").AddComponent<RectTransform>(); // or each plane searches the whole world for it in every frame
        Player = Engine.Instantiate(Assets.Load<WorldObject>(template).Asset!);
        Player.Transform.Position = start ?? new Vector3(0, 2000, 0);
        var order = Player.GetComponent<ExecuteOrder>()!;
        order.AwakeExecuteOrder();
        Fly = order.flyController;
        if (devices == null) Fly.inputSystem = Stick;

        var setter = new FlySystemParamsSetter(new QXFlyCfgDataProvider());
        setter.ApplyArgsFromConfigFile(Fly);
        Fly.planeSpeed = speed;
        Fly.agility = agility;
        Fly.flyParams.planeRotateSpeed = new Vector2(agility);
        setter.RefreshFlyControlParams(Fly);
        order.ResetAllAfterBuildUnit();
        order.enterAnim.PlayEmptyAnim();
    }

    /// <summary>Flies a plane that was built as a unit of a battle.</summary>
    public TestFlight(PlayerPlaneHierarchyKeeper keeper)
    {
        (Player, Fly) = (keeper.WorldObject, keeper.FlyController);
        Fly.inputSystem = Stick;
    }

    public ScriptedStick Stick { get; } = new();

    public WorldObject Player { get; }

    public FlyController Fly { get; }

    public Transform Plane => Player.Transform;

    public float Speed => Fly.powerSystem.currentSpeed + Fly.powerSystem.currentGravitySpeed;

    /// <summary>Flies on until something holds, and gives the seconds that it took.</summary>
    public float Until(Func<bool> condition, float atMost = 60)
    {
        var start = Time.Now;
        while (!condition())
        {
            Assert.True(Time.Now - start < atMost, "It never came to that.");
            Engine.Step();
        }

        return Time.Now - start;
    }

    /// <summary>A stick that stands where the test puts it.</summary>
    public sealed class ScriptedStick : InputSystemQX
    {
        /// <summary>x is pitch (+ nose down), y turn (+ right).</summary>
        public Vector2 Value;

        public override void DoUpdate() { }

        public override Vector2 GetInput() => Value;
    }
}
