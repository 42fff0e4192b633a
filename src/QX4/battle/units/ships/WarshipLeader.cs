namespace Zarn;

/// <summary>Moves several ships as a fleet. It turns slowly towards the player, and quickly when it has left the battle area. Land is ignored.</summary>
public class WarshipLeader : SceneBehaviour
{
    // Degrees a second.
    const float WanderRotSpeed = 1;
    const float OutBoundRotSpeed = 30;

    /// <summary>Metres from the origin, along x or z, at which the area ends.</summary>
    const int SquareBound = 7000;

    const float HeadingCheckInterval = 10;
    const float OutBoundSustain = 30;

    readonly List<Transform> warshipList = [];
    Quaternion targetRot = Quaternion.Identity;
    float rotateFinishTime;
    float curRotateSpeed = WanderRotSpeed;

    /// <summary>Speed in metres per second.</summary>
    public float moveSpeed = 30;

    /// <summary>Seconds for which the fleet turns towards the same direction.</summary>
    public float rotateSustain = 10;

    public static WarshipLeader Create() => new WorldObject(nameof(WarshipLeader)).AddComponent<WarshipLeader>();

    /// <summary>Adds a ship. The first one determines the fleet's direction.</summary>
    public void AddWarship(Transform warshipTrans)
    {
        if (warshipList.Count == 0)
            Transform.SetPose(warshipTrans.Position, warshipTrans.Rotation);
        else
            warshipTrans.Rotation = Transform.Rotation;

        warshipList.Add(warshipTrans);
        warshipTrans.SetParent(Transform);
        ResetCenter();
    }

    /// <summary>Moves the pivot to the centre of the fleet at sea level. The ships don't move.</summary>
    public void ResetCenter()
    {
        var positions = warshipList.ConvertAll(ship => ship.Position);
        var sum = positions.Aggregate(Vector3.Zero, Vector3.Add);
        Transform.Position = sum with { Y = 0 } / Math.Max(positions.Count, 1);
        for (var i = 0; i < positions.Count; i++) warshipList[i].Position = positions[i];
    }

    public void UpdateRot()
    {
        if (Time.Now > rotateFinishTime && BattleContext.Player.Exists())
            (targetRot, rotateFinishTime) = (Mathx.LookRotation((BattleContext.PlayerPosition - Transform.Position) with { Y = 0 }), Time.Now + rotateSustain);

        curRotateSpeed = IsOutBound() ? OutBoundRotSpeed : WanderRotSpeed;
        if (IsOutBound()) rotateFinishTime = Time.Now + OutBoundSustain;
    }

    public bool IsOutBound() => MathF.Abs(Transform.Position.X) > SquareBound || MathF.Abs(Transform.Position.Z) > SquareBound;

    public void OnRemoveWarshipFromGroup(Transform ship)
    {
        if (!warshipList.Remove(ship)) return;
        if (ship.Parent == Transform) ship.SetParent(null);
        ResetCenter();
        if (warshipList.Count == 0) Engine.Destroy(WorldObject);
    }

    protected override void OnCreated() => Messenger<Transform>.AddListener(Warship.MSG_RemoveWarshipFromGroup, OnRemoveWarshipFromGroup);

    protected override void OnStart() => CallRepeating(nameof(UpdateRot), HeadingCheckInterval, HeadingCheckInterval);

    protected override void OnUpdate()
    {
        Transform.Translate(new Vector3(0, 0, moveSpeed * Time.Delta));
        if (Time.Now < rotateFinishTime) Transform.Rotation = Mathx.RotateTowards(Transform.Rotation, targetRot, curRotateSpeed * Time.Delta);
    }

    protected override void OnDestroyed() => Messenger<Transform>.RemoveListener(Warship.MSG_RemoveWarshipFromGroup, OnRemoveWarshipFromGroup);
}
