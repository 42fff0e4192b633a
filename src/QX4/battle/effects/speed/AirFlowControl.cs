namespace Zarn;

/// <summary>Streaks of air that pass the player's plane at high altitude, where nothing else shows its speed.</summary>
public class AirFlowControl : SceneBehaviour
{
    const float MinHeight = 1000; // metres; below it the ground tells enough

    // Metres a second along the plane.
    [Stored] public float minVelocity = -30;
    [Stored] public float maxVelocity = -90;
    [Stored] public float normalVelocity = -60;

    ParticleSystem particleSystem;

    protected override void OnCreated()
    {
        particleSystem = GetComponent<ParticleSystem>()!;
        Messenger.AddListener("InDownSpeed", OnDownSpeed);
        Messenger.AddListener("InUpSpeed", OnUpSpeed);
        Messenger.AddListener("InAdjustSpeed", OnAdjustSpeed);
        Messenger.AddListener("NormalSpeed", OnAdjustSpeed);
        Messenger.AddListener("EnterLandingMode", OnLanding);
    }

    protected override void OnDestroyed()
    {
        Messenger.RemoveListener("InDownSpeed", OnDownSpeed);
        Messenger.RemoveListener("InUpSpeed", OnUpSpeed);
        Messenger.RemoveListener("InAdjustSpeed", OnAdjustSpeed);
        Messenger.RemoveListener("NormalSpeed", OnAdjustSpeed);
        Messenger.RemoveListener("EnterLandingMode", OnLanding);
    }

    protected override void OnUpdate() =>
        particleSystem.IsDrawn = Transform.Position.Y >= MinHeight && !(BattleManager.Exist && BattleManager.Inst.IsInMovie);

    void OnDownSpeed() => Approach(minVelocity);

    void OnUpSpeed() => Approach(maxVelocity);

    void OnAdjustSpeed() => Approach(normalVelocity);

    void OnLanding() => particleSystem.Stop();

    /// <summary>Moves the particles' speed one step towards a value. The flight sends its event in each frame.</summary>
    void Approach(float velocity) =>
        particleSystem.Velocity = particleSystem.Velocity with { Z = Mathx.Lerp(particleSystem.Velocity.Z, velocity, Time.Delta) };
}
