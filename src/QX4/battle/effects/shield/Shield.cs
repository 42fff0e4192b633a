using System.Runtime.InteropServices;

namespace Zarn;

/// <summary>The drone carrier's energy shield: a sphere that stops enemy projectiles and ripples where they hit.</summary>
public class Shield : MonoSingleton<Shield>
{
    const int MostRipples = 100;

    static readonly PropertyId interactionNumber = "_InteractionNumber";
    static readonly PropertyId interactionStartPosArray = "_InteractionStartPosArray";
    static readonly PropertyId interactionArgs = "_InteractionArgs";
    static readonly PropertyId dissolveThreshold = "_DissolveThreshold";
    static readonly PropertyId openSeconds = "_OpenSeconds";

    readonly List<InteractionData> ripples = new(MostRipples);
    readonly Vector4[] startPositions = new Vector4[MostRipples];
    readonly Vector4[] arguments = new Vector4[MostRipples];
    bool isStateChanging;
    float targetStateValue;
    float currentStateValue;
    float openTime;

    [Stored] public Collider? shieldCollider;
    [Stored] public MeshRenderer? shieldRender;

    // Seconds for which a ripple spreads and shines.
    [Stored] public float interactionDuration = 1.6f;
    [Stored] public float distortDuration = 0.8f;

    /// <summary>Radius of a ripple in metres.</summary>
    [Stored] public float radius = 260;

    /// <summary>The extent of a ripple over its duration, both from 0 to 1.</summary>
    [Stored] public AnimationCurve curve = new([new(0, 0), new(1, 1)]);

    /// <summary>Fading speed: the share of the remaining opacity that disappears per second.</summary>
    [Stored] public float stateChangeSpeed = 5;

    /// <summary>Radius of the shield in metres.</summary>
    public static float SphereRadius { get; } = 2200;

    public bool IsOpen { get; private set; }

    /// <summary>Raises the shield immediately.</summary>
    public void Open()
    {
        if (!Enabled) return;
        isStateChanging = false;
        targetStateValue = 1;
        currentStateValue = 1;
        openTime = Time.Now;
        shieldRender!.Values.SetFloat(dissolveThreshold, 1);
        shieldRender.Enabled = true;
        SwitchOn(true);
    }

    /// <summary>Lowers the shield: it no longer stops anything and fades out.</summary>
    public void Close()
    {
        (isStateChanging, targetStateValue) = (true, -1);
        SwitchOn(false);
    }

    /// <summary>Starts a ripple at a position, unless there are too many.</summary>
    public void AddInteractionData(Vector3 pos)
    {
        if (ripples.Count < MostRipples) ripples.Add(new InteractionData(pos, 0));
    }

    /// <summary>True if a position is inside the open shield.</summary>
    public bool IsInSphere(Vector3 pos) => IsOpen && Vector3.DistanceSquared(Transform.Position, pos) < SphereRadius * SphereRadius;

    protected override void Construct()
    {
        if (shieldRender.Exists() && shieldRender.SharedMaterial.Exists())
            shieldRender.Values.SetFloat(dissolveThreshold, 0);
        else
            Enabled = false;
    }

    protected override void Release() { }

    protected override void OnUpdate()
    {
        for (var i = 0; i < ripples.Count; i++)
        {
            if (!Spread(i)) ripples.RemoveAt(i--);
        }

        var values = shieldRender!.Values;
        values.SetFloat(interactionNumber, ripples.Count);
        values.SetArray(interactionStartPosArray, startPositions);
        values.SetArray(interactionArgs, arguments);
        values.SetFloat(openSeconds, Time.Now - openTime);
        if (!isStateChanging) return;
        if (Mathx.Approximately(currentStateValue, targetStateValue))
        {
            isStateChanging = false;
            shieldRender.Enabled = IsOpen;
            return;
        }

        currentStateValue = Mathx.Lerp(currentStateValue, targetStateValue, stateChangeSpeed * Time.SmoothDelta);
        values.SetFloat(dissolveThreshold, currentStateValue);
    }

    void SwitchOn(bool isOpen)
    {
        IsOpen = isOpen;
        if (shieldCollider.Exists()) shieldCollider.Enabled = isOpen;
    }

    /// <summary>Advances a ripple. False once it is over.</summary>
    bool Spread(int index)
    {
        ref var ripple = ref CollectionsMarshal.AsSpan(ripples)[index];
        if (ripple.Timer > interactionDuration && ripple.Timer > distortDuration) return false;
        ripple.Timer += Time.Delta;
        var spread = curve.Evaluate(Mathx.Clamp01(ripple.Timer / interactionDuration));
        var distortion = curve.Evaluate(Mathx.Clamp01(ripple.Timer / distortDuration));
        var reach = radius * Mathx.Clamp01(spread);
        startPositions[index] = new Vector4(ripple.Position, 0);
        arguments[index] = new Vector4(2 * reach - radius, reach, 1 - spread, 1 - distortion);
        return true;
    }

    /// <param name="Position">Where the shield was hit, in world space.</param>
    /// <param name="Timer">Seconds since the hit.</param>
    record struct InteractionData(Vector3 Position, float Timer);
}
