namespace OrrinEngine;

/// <summary>
/// Makes its object a moving thing that owns the colliders on it and below. Nothing pushes it: move its transform, or
/// <see cref="Move"/> it once a physics step and let it glide between the steps.
/// </summary>
public sealed class Rigidbody : SceneBehaviour
{
    (Vector3 Position, Quaternion Rotation) from;
    (Vector3 Position, Quaternion Rotation) to;
    int ownVersion;
    bool isGliding;

    /// <summary>Where the physics step has it; its transform may still be on the way there.</summary>
    public Vector3 Position => IsOnItsWay ? to.Position : Transform.Position;

    public Quaternion Rotation => IsOnItsWay ? to.Rotation : Transform.Rotation;

    /// <summary>False once somebody else placed the transform: then that counts.</summary>
    bool IsOnItsWay => isGliding && Transform.Version == ownVersion;

    /// <summary>To be called in physics steps: it gets there with this step, and its picture glides there until the next.</summary>
    public void Move(Vector3 position, Quaternion rotation)
    {
        from = (Position, Rotation);
        to = (position, rotation);
        if (!isGliding) Bodies.Gliding.Add(this);
        isGliding = true;
        Place(to);
    }

    /// <summary>Puts the transform where the last physics step left the body.</summary>
    internal void Arrive()
    {
        if (!IsOnItsWay) return;
        from = to;
        Place(to);
    }

    /// <summary>Shows it on its way; false when it has come to rest.</summary>
    internal bool Glide(float progress)
    {
        if (!this.Exists() || !IsOnItsWay) return isGliding = false;
        if (from == to)
        {
            Place(to);
            return isGliding = false;
        }

        Place((Vector3.Lerp(from.Position, to.Position, progress), Mathx.Nlerp(from.Rotation, to.Rotation, progress)));
        return true;
    }

    protected internal override void OnCreated() => MarkColliders();

    protected internal override void OnDestroyed() => MarkColliders();

    void Place((Vector3 Position, Quaternion Rotation) pose)
    {
        Transform.SetPose(pose.Position, pose.Rotation);
        _ = Transform.LocalToWorld; // only a fresh pose counts later moves
        ownVersion = Transform.Version;
    }

    /// <summary>The colliders look up their body again.</summary>
    void MarkColliders()
    {
        foreach (var collider in WorldObject.GetComponentsInChildren<Collider>()) CollisionWorld.MarkMoved(collider);
    }
}
