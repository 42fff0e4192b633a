namespace Zarn;

/// <summary>Mist that streams off a wing in flip-flops and climb-outs.</summary>
public class WingAirflow : SceneBehaviour
{
    const float SecondsToFade = 0.25f;

    Vapour mist;
    float secondsLeft;
    float velocity;

    protected override void OnCreated() => mist = GetComponent<Vapour>()!;

    protected override void OnEnabled()
    {
        (mist.Strength, secondsLeft) = (0, 0);
        Messenger<int>.AddListener("StartAerobatic", OnStartAerobatic);
    }

    protected override void OnDisabled() => Messenger<int>.RemoveListener("StartAerobatic", OnStartAerobatic);

    protected override void OnUpdate()
    {
        secondsLeft -= Time.Delta;
        mist.Strength = Mathx.SmoothDamp(mist.Strength, secondsLeft > 0 ? 1 : 0, ref velocity, SecondsToFade, Time.Delta);
    }

    void OnStartAerobatic(int type) => secondsLeft = MathF.Max(secondsLeft, (AerobaticType)type switch
    {
        AerobaticType.FlipFlop => 3,
        AerobaticType.Climbout => 1.5f,
        _ => 0,
    });
}
