namespace Zarn;

/// <summary>Lets the model of a lost ship roll over and go down by the stern while <see cref="Warship"/> sinks it.</summary>
public class ShipWreck : SceneBehaviour
{
    float progress;
    bool wasAlive;

    [Stored] public Warship Ship;
    [Stored] public Transform Model;

    /// <summary>The model's Euler angles at the end.</summary>
    [Stored] public Vector3 List = new(-11, 0, 32);

    protected override void OnUpdate()
    {
        wasAlive |= Ship.IsAlive;
        if (Ship.IsAlive || !wasAlive) return;
        progress += Time.Delta / (Ship.sinkDelay + Ship.height / Ship.sinkSpeed);
        Model.LocalEuler = List * Ease.OutQuad.At(Mathx.Clamp01(progress));
    }
}
