namespace Zarn;

/// <summary>Lets the model of a lost ship capsize and go down by the stern while <see cref="Warship"/> sinks it. The sea extinguishes its fires.</summary>
public class ShipWreck : SceneBehaviour
{
    readonly List<ParticleSystem> fires = [];
    float progress;
    bool wasAlive;

    [Stored] public Warship Ship;
    [Stored] public Transform Model;

    /// <summary>The model's final rotation as Euler angles.</summary>
    [Stored] public Vector3 List = new(-14, 0, 34);

    protected override void OnUpdate()
    {
        wasAlive |= Ship.IsAlive;
        if (Ship.IsAlive || !wasAlive) return;
        if (progress == 0) WorldObject.GetComponentsInChildren(fires);
        progress += Time.Delta / (Ship.sinkDelay + Ship.height / Ship.sinkSpeed);
        Model.LocalEuler = List * Ease.OutQuad.At(Mathx.Clamp01(progress));
        foreach (var fire in fires) fire.Emits = fire.Transform.Position.Y > 0;
    }
}
