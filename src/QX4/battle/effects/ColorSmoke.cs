namespace Zarn;

/// <summary>Coloured smoke behind a plane, with a limited duration.</summary>
[ExecutionOrder(StepOrder.Camera)] // after the plane has moved, or it would begin behind the pilot's camera
public class ColorSmoke : SceneBehaviour
{
    const float Ended = -1;

    /// <summary>The particle systems; by default all below the object.</summary>
    [Stored] public ParticleSystem[] psArr = [];

    List<TrailRenderer> trails = [];
    float time2Exit = Ended;
    Transform? flowTrans;
    UnitManager? unitManager;

    /// <summary>The colours by id, loaded on first access.</summary>
    [KeptState("A constant table, built on first use.")]
    public static IReadOnlyDictionary<int, Color> ColorDic =>
        field ??= (Loader.ScriptableConfigLoader<AppearanceData>("AppearanceData", logError: false).OrNull() ?? new AppearanceData()).ColorSmokeColor;

    /// <summary>The id of the colour.</summary>
    public int Id { get; set; }

    public bool IsActive => time2Exit > 0;

    public bool IsPause { get; private set; }

    /// <summary>Remaining seconds.</summary>
    public float Remain => time2Exit;

    /// <param name="flowTrans">The object that the smoke comes out of.</param>
    /// <param name="effectSustain">Seconds.</param>
    public void StartEffect(UnitManager unitManager, Transform flowTrans, int id, float effectSustain)
    {
        CancelCalls(nameof(DestroyPooled));
        this.unitManager = unitManager;
        this.flowTrans = flowTrans;
        Id = id;
        time2Exit = effectSustain;
        var color = GetColor(id);
        foreach (var system in psArr)
        {
            system.Clear();
            system.StartColor = color with { A = system.StartColor.A };
        }

        foreach (var trail in trails)
        {
            trail.Clear();
            trail.Color = color with { A = trail.Color.A };
        }

        Emit(true);
    }

    /// <summary>The colour for an id. Unknown ids give colour 0.</summary>
    public static Color GetColor(int id) => ColorDic.TryGetValue(id, out var color) ? color : ColorDic[0];

    public void ResetEffectSustain(float effectSustain) => time2Exit = effectSustain;

    public void PauseEffect(bool pause)
    {
        if (IsActive) Emit(!pause);
    }

    /// <summary>Stops the smoke. Existing smoke stays until it has dissolved.</summary>
    public void StopEffect()
    {
        Emit(false);
        time2Exit = Ended;
        CallLater(nameof(DestroyPooled), psArr is [var first, ..] ? first.StartLifetime : 0);
        if (unitManager.Exists() && unitManager.Action is PlaneActionBase plane) plane.ClearColorSmoke(Id);
    }

    /// <summary>Stops the smoke and removes existing smoke immediately.</summary>
    [PublicApi]
    public void ForceStop()
    {
        StopEffect();
        foreach (var system in psArr) system.Clear();
        foreach (var trail in trails) trail.Clear();
    }

    public void DestroyPooled()
    {
        GenericPoolManager<ColorSmoke>.DestroyPooled(this);
        IsPause = false;
    }

    protected override void OnCreated()
    {
        if (psArr.Length == 0) psArr = [.. WorldObject.GetComponentsInChildren<ParticleSystem>(includeInactive: true)];
        trails = WorldObject.GetComponentsInChildren<TrailRenderer>(includeInactive: true);
        _ = ColorDic; // while its pool is filled, not in flight
    }

    protected override void OnUpdate()
    {
        if (!IsActive) return;
        if (!unitManager.Exists() || !unitManager.IsAlive)
        {
            StopEffect();
            return;
        }

        if (IsPause) return;
        time2Exit -= Time.Delta;
        if (time2Exit <= 0)
            StopEffect();
        else if (flowTrans.Exists())
            Transform.Position = flowTrans.Position;
    }

    void Emit(bool isOn)
    {
        IsPause = !isOn;
        foreach (var trail in trails) trail.Emits = isOn;
        foreach (var system in psArr)
            if (isOn)
                system.Play();
            else
                system.Stop();
    }
}
