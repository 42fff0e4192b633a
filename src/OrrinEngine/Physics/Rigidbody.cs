namespace OrrinEngine;

/// <summary>
/// Makes its object a body that owns the colliders on it and below. There are no forces: change its transform, or call <see cref="Move"/> in each
/// physics step to have the movement interpolated.
/// </summary>
public sealed class Rigidbody : SceneBehaviour
{
    (Vector3 Position, Quaternion Rotation) from;
    (Vector3 Position, Quaternion Rotation) to;
    int ownVersion;
    bool isGliding;

    /// <summary>The position in the physics simulation. The transform may still be interpolating towards it.</summary>
    public Vector3 Position => IsOnItsWay ? to.Position : Transform.Position;

    public Quaternion Rotation => IsOnItsWay ? to.Rotation : Transform.Rotation;

    /// <summary>True while the body is interpolated. It ends when other code moves the transform, whose new pose then counts.</summary>
    bool IsOnItsWay => isGliding && Transform.Version == ownVersion;

    /// <summary>Moves the body in a physics step. The drawn pose is interpolated until the next step.</summary>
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

    /// <summary>Places the body between its last two physics poses. False when it has come to rest.</summary>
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

    /// <summary>Makes the colliders look up their body again.</summary>
    void MarkColliders()
    {
        foreach (var collider in WorldObject.GetComponentsInChildren<Collider>()) CollisionWorld.MarkMoved(collider);
    }
}
