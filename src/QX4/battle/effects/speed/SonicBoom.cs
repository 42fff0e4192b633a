namespace Zarn;

/// <summary>The condensation cone around a plane that passes the speed of sound. It lasts a second, shakes the camera and has a sound.</summary>
public class SonicBoom : SceneBehaviour
{
    const float Seconds = 1;
    const float SecondsToGrow = 0.1f;
    const float FadesFrom = 0.8f;

    [Stored] public ShockCone renderer;

    LookRandom random;
    float effectStartTime;
    bool isSubsidiary;

    public bool IsDisplaying { get; set; }

    /// <summary>The opacity after some seconds, from 0 to 1.</summary>
    public static float AlphaAt(float time) => Math.Clamp(MathF.Min(time / SecondsToGrow, (Seconds - time) / (Seconds - FadesFrom)), 0, 1);

    /// <summary>The scale after some seconds.</summary>
    public static float ScaleAt(float time) =>
        time < SecondsToGrow ? time / SecondsToGrow : 1 + 0.2f * (time - SecondsToGrow) / (Seconds - SecondsToGrow);

    /// <summary>Sets whether this is a second cone for the same plane, which neither shakes the camera nor has a sound.</summary>
    public void SetSubsidiary(bool isSubsidiary) => this.isSubsidiary = isSubsidiary;

    public void MakeEffect()
    {
        if (IsDisplaying) return;
        (IsDisplaying, effectStartTime) = (true, Time.Now);
        WorldObject.SetActive(true);
        Transform.LocalScale = new Vector3(0.5f);
        renderer.Strength = 0;
        if (isSubsidiary) return;
        Messenger<int>.Broadcast("ShakeCameraBegin", (int)ShakeType.ShakeBySonicBoom, MessengerMode.DontRequireListener);
        UnitsAudioHelper.PlayUIClip("SonicBoom");
    }

    public void StopEffect()
    {
        if (!IsDisplaying) return;
        IsDisplaying = false;
        WorldObject.SetActive(false);
    }

    protected override void OnCreated() => random = LookRandom.New();

    protected override void OnEnabled() => Messenger.AddListener("GameOver", StopEffect);

    protected override void OnDisabled() => Messenger.RemoveListener("GameOver", StopEffect);

    protected override void OnStart()
    {
        if (!IsDisplaying) WorldObject.SetActive(false);
    }

    protected override void OnUpdate()
    {
        if (!IsDisplaying || TimeEx.IsPaused) return;
        var time = Time.Now - effectStartTime;
        Transform.LocalEuler = Transform.LocalEuler with { Z = (int)random.Range(0, 360) };
        Transform.LocalScale = ScaleAt(time) * new Vector3(random.Range(0.8f, 1.2f), random.Range(0.9f, 1.1f), random.Range(0.9f, 1.1f));
        renderer.Strength = random.Range(0.6f, 0.8f) * AlphaAt(time);
        if (time > Seconds) StopEffect();
    }
}
