using System.Collections;

namespace Zarn;

/// <summary>Condensation on a wing during flip-flops and climb-outs.</summary>
public class WingAirflow : SceneBehaviour
{
    static readonly WaitSeconds flipFlop = new(3);
    static readonly WaitSeconds climbout = new(1.5f);

    [Stored] public ParticleSystem[] particleSystemArr = [];

    protected override void OnEnabled()
    {
        foreach (var stream in particleSystemArr)
        {
            stream.Clear();
            stream.Stop();
        }

        Messenger<int>.AddListener("StartAerobatic", OnStartAerobatic);
    }

    protected override void OnDisabled() => Messenger<int>.RemoveListener("StartAerobatic", OnStartAerobatic);

    void OnStartAerobatic(int type)
    {
        if (type == (int)AerobaticType.FlipFlop)
            StartRoutine(Show(flipFlop));
        else if (type == (int)AerobaticType.Climbout)
            StartRoutine(Show(climbout));
    }

    IEnumerator Show(WaitSeconds duration)
    {
        foreach (var stream in particleSystemArr) stream.Play();
        yield return duration;
        foreach (var stream in particleSystemArr) stream.Stop();
    }
}
