namespace Zarn;

/// <summary>Keeps its object turned towards another one, which has to be some way off.</summary>
public class FaceTarget : SceneBehaviour
{
    [Stored] public Transform? _target;

    /// <summary>Metres; nearer targets are not followed.</summary>
    [Stored] public float validDistance = 100;

    public void SetTarget(Transform? target) => _target = target;

    protected override void OnFixedUpdate()
    {
        if (!_target.Exists() || Vector3.Distance(_target.Position, Transform.Position) <= validDistance) return;
        Transform.LookAt(_target.Position with { Y = Transform.Position.Y });
    }
}
