using System.Collections;

namespace OrrinEngine;

/// <summary>
/// Base of components with callbacks. A callback costs nothing unless it is overridden; an exception in one is logged
/// with its object, and the frame goes on.
/// </summary>
public abstract class SceneBehaviour : Component
{
    [Stored] bool enabled = true;

    protected SceneBehaviour() => Callbacks = CallbackSet.Of(GetType());

    internal CallbackSet Callbacks { get; }

    /// <summary>Phases whose lists hold this component, a bit each.</summary>
    internal int ListedIn;

    internal bool IsCreated;
    internal bool IsStarted;

    /// <summary>Switched on, on an active object, and told so by <see cref="OnEnabled"/>.</summary>
    public bool IsOn { get; internal set; }

    /// <summary>Switches the frame and physics steps only: contacts, event handlers, delayed calls and routines go on.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value) return;
            enabled = value;
            Lifecycle.EnabledChanged(this);
        }
    }

    /// <summary>Starts a routine that this component owns. Its first step runs at once.</summary>
    /// <remarks>Routines end with the component or when its object is deactivated; on an inactive object none starts.</remarks>
    public Routine StartRoutine(IEnumerator steps) => Routines.Start(this, steps);

    public void StopRoutines() => Routines.StopAll(this);

    /// <summary>Calls a method by name after some game time; 0 or less means the next frame.</summary>
    public void CallLater(string method, float seconds) => DelayedCalls.Add(this, method, seconds, interval: null);

    /// <summary>Calls a method by name after some game time and then again and again.</summary>
    public void CallRepeating(string method, float firstSeconds, float interval) =>
        DelayedCalls.Add(this, method, firstSeconds, interval);

    /// <summary>Cancels the delayed calls of one method, or all of this component's.</summary>
    public void CancelCalls(string? method = null) => DelayedCalls.Cancel(this, method);

    public bool IsCallPending(string? method = null) => DelayedCalls.IsPending(this, method);

    /// <summary>Calls a method by name, private ones too. False when there is none that takes the argument.</summary>
    public bool Call(string method, object? argument = null) => NamedCalls.Call(this, method, argument);

    /// <summary>After a template's or scene file's fields were set, before any <see cref="OnCreated"/>.</summary>
    protected internal virtual void OnValidate() { }

    /// <summary>Once, inside the call that creates the object or adds the component.</summary>
    protected internal virtual void OnCreated() { }

    protected internal virtual void OnEnabled() { }

    /// <summary>Once, before the first step of any kind.</summary>
    protected internal virtual void OnStart() { }

    protected internal virtual void OnUpdate() { }

    protected internal virtual void OnFixedUpdate() { }

    protected internal virtual void OnLateUpdate() { }

    protected internal virtual void OnDisabled() { }

    /// <summary>
    /// A collider of this object, or of the body on it, touches another and either is a trigger. Like all contacts, it is
    /// heard while the component is switched off too.
    /// </summary>
    protected internal virtual void OnTriggerEnter(Collider other) { }

    /// <summary>In each physics step after the first in which they touch.</summary>
    protected internal virtual void OnTriggerStay(Collider other) { }

    /// <summary>They have parted. Nobody hears of it when a collider was switched off or destroyed.</summary>
    protected internal virtual void OnTriggerExit(Collider other) { }

    /// <summary>Two colliders begin to touch and neither is a trigger.</summary>
    protected internal virtual void OnContact(Collider other) { }

    /// <summary>The component still exists in here, and never again afterwards.</summary>
    protected internal virtual void OnDestroyed() { }

    /// <summary>A camera is about to draw its object's renderer: <see cref="Camera.Current"/>.</summary>
    protected internal virtual void OnWillDraw() { }

    /// <summary>The camera on its object has drawn the source; the target is what will be seen instead and has to be filled.</summary>
    protected internal virtual void OnCameraDrawn(RenderTexture source, RenderTexture target) { }

    /// <summary>The rectangle of this object's <see cref="RectTransform"/> got another size or pivot.</summary>
    protected internal virtual void OnRectChanged() { }

    /// <summary>An interface part came to this object's children, left them or changed its place among them.</summary>
    protected internal virtual void OnChildrenChanged() { }

    /// <summary>Once a frame, to show developers something by <see cref="DebugGui"/>.</summary>
    protected internal virtual void OnGui() { }

    protected internal virtual void OnAppPause(bool paused) { }

    protected internal virtual void OnAppFocus(bool focused) { }

    protected internal virtual void OnQuit() { }
}
