namespace OrrinEngine;

/// <summary>
/// Base of all gesture recognisers, including the game's own. It calls the method named <see cref="EventMessageName"/> on the components of its
/// object, with the gesture as argument.
/// </summary>
public abstract class GestureRecognizer<T> : SceneBehaviour where T : Gesture, new()
{
    readonly List<Action<T>> receivers = [];
    int knownComponents;
    string? message;
    bool isRunning;
    bool waitsForLifting;

    /// <summary>Number of fingers that the gesture needs.</summary>
    [Stored] public int RequiredFingerCount { get; set; } = 1;

    /// <summary>The unit of the recogniser's distances.</summary>
    [Stored] public DistanceUnit DistanceUnit { get; set; }

    [Stored]
    public string EventMessageName
    {
        get => message ?? DefaultEventMessageName;
        set
        {
            message = value;
            knownComponents = 0;
        }
    }

    /// <summary>Raised with each recognised gesture, besides the methods called by name.</summary>
    public event Action<T>? Recognized;

    protected abstract string DefaultEventMessageName { get; }

    protected T Gesture { get; } = new();

    /// <summary>Converts a distance from the recogniser's unit to pixels.</summary>
    public float ToPixels(float distance) => DistanceUnit switch
    {
        DistanceUnit.Centimeters => distance / 2.54f * Screen.Dpi,
        DistanceUnit.Inches => distance * Screen.Dpi,
        _ => distance,
    };

    /// <summary>True if these fingers may begin the gesture.</summary>
    protected virtual bool CanBegin(T gesture, FingerList touches) => touches.Count == RequiredFingerCount;

    /// <summary>Sets the gesture's initial values.</summary>
    protected virtual void OnBegin(T gesture, FingerList touches)
    {
        gesture.StartPosition = touches.AverageStartPosition;
        gesture.Position = touches.AveragePosition;
    }

    /// <summary>Checks the fingers once a frame while the gesture runs. Lifted fingers are no longer in the list.</summary>
    protected abstract Recognition OnRecognize(T gesture, FingerList touches);

    protected internal override void OnUpdate()
    {
        var touches = Gestures.Fingers;
        if (touches.Count == 0) waitsForLifting = false;
        if (!isRunning)
        {
            if (waitsForLifting || touches.Count == 0 || !CanBegin(Gesture, touches)) return;
            isRunning = true;
            Gesture.StartTime = Time.RealSinceStartup;
            OnBegin(Gesture, touches);
            Began();
        }

        var result = OnRecognize(Gesture, touches);
        if (result == Recognition.InProgress)
        {
            Continued();
            return;
        }

        isRunning = false;
        waitsForLifting = result == Recognition.Failed;
        Finished(result);
    }

    protected internal override void OnDisabled()
    {
        if (isRunning) Finished(Recognition.Failed);
        isRunning = false;
    }

    private protected virtual void Began() { }

    private protected virtual void Continued() { }

    private protected virtual void Finished(Recognition result)
    {
        if (result == Recognition.Recognized) Tell(Gesture);
    }

    /// <summary>Reports the gesture to all listeners.</summary>
    protected void Tell(T gesture)
    {
        FindReceivers();
        foreach (var receiver in receivers) Deliver(receiver, gesture);
        foreach (var listener in Delegate.EnumerateInvocationList(Recognized)) Deliver(listener, gesture);
    }

    void Deliver(Action<T> receiver, T gesture)
    {
        try
        {
            receiver(gesture);
        }
        catch (Exception error)
        {
            Log.Exception(error, this);
        }
    }

    void FindReceivers()
    {
        var components = WorldObject.Components;
        if (knownComponents == components.Count) return;
        knownComponents = components.Count;
        receivers.Clear();
        foreach (var component in components)
            if (component is SceneBehaviour behaviour && NamedCalls.Bind<T>(behaviour, EventMessageName) is { } receiver)
                receivers.Add(receiver);
    }
}
