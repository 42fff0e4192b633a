namespace Zarn;

/// <summary>Turns its object towards another one, unless that is too close.</summary>
public class FaceTarget : SceneBehaviour
{
    [Stored] public Transform? _target;

    /// <summary>Minimum distance of the target in metres.</summary>
    [Stored] public float validDistance = 100;

    public void SetTarget(Transform? target) => _target = target;

    protected override void OnFixedUpdate()
    {
        if (!_target.Exists() || Vector3.Distance(_target.Position, Transform.Position) <= validDistance) return;
        Transform.LookAt(_target.Position with { Y = Transform.Position.Y });
    }
}
