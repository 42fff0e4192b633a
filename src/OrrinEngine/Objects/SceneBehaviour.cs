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

    /// <summary>The phases of the frame whose lists contain this component, as bits.</summary>
    internal int ListedIn;

    internal bool IsCreated;
    internal bool IsStarted;

    /// <summary>True if the component is enabled on an active object and <see cref="OnEnabled"/> was called.</summary>
    public bool IsOn { get; internal set; }

    /// <summary>Turns frame and physics updates on or off. Contacts, event handlers, delayed calls and routines don't depend on it.</summary>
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

    /// <summary>Calls a method by name after some game time, and then at regular intervals.</summary>
    public void CallRepeating(string method, float firstSeconds, float interval) =>
        DelayedCalls.Add(this, method, firstSeconds, interval);

    /// <summary>Cancels the delayed calls of one method, or all of this component's.</summary>
    public void CancelCalls(string? method = null) => DelayedCalls.Cancel(this, method);

    public bool IsCallPending(string? method = null) => DelayedCalls.IsPending(this, method);

    /// <summary>Calls a method by name, including private ones. False if no method accepts the argument.</summary>
    public bool Call(string method, object? argument = null) => NamedCalls.Call(this, method, argument);

    /// <summary>Called after the fields were set from a template or scene file, before any <see cref="OnCreated"/>.</summary>
    protected internal virtual void OnValidate() { }

    /// <summary>Called once, inside the call that creates the object or adds the component.</summary>
    protected internal virtual void OnCreated() { }

    protected internal virtual void OnEnabled() { }

    /// <summary>Called once, before the first frame or physics update.</summary>
    protected internal virtual void OnStart() { }

    protected internal virtual void OnUpdate() { }

    protected internal virtual void OnFixedUpdate() { }

    protected internal virtual void OnLateUpdate() { }

    protected internal virtual void OnDisabled() { }

    /// <summary>
    /// Called when a collider of this object or its body touches another, and one of them is a trigger. Contacts are reported to disabled components
    /// too.
    /// </summary>
    protected internal virtual void OnTriggerEnter(Collider other) { }

    /// <summary>Called in each further physics step in which the two colliders touch.</summary>
    protected internal virtual void OnTriggerStay(Collider other) { }

    /// <summary>Called when the two colliders have separated. It is not called if one of them was disabled or destroyed.</summary>
    protected internal virtual void OnTriggerExit(Collider other) { }

    /// <summary>Called when two colliders begin to touch and neither is a trigger.</summary>
    protected internal virtual void OnContact(Collider other) { }

    /// <summary>Called before the component is destroyed. It still exists during the call.</summary>
    protected internal virtual void OnDestroyed() { }

    /// <summary>Called before a camera (<see cref="Camera.Current"/>) draws the object's renderer.</summary>
    protected internal virtual void OnWillDraw() { }

    /// <summary>Called after the camera on this object has drawn to "source". The method has to fill "target", which will be shown instead.</summary>
    protected internal virtual void OnCameraDrawn(RenderTexture source, RenderTexture target) { }

    /// <summary>Called when the rectangle of the object's <see cref="RectTransform"/> has a new size or pivot.</summary>
    protected internal virtual void OnRectChanged() { }

    /// <summary>Called when interface parts were added to, removed from or reordered among the object's children.</summary>
    protected internal virtual void OnChildrenChanged() { }

    /// <summary>Called once a frame to show developer widgets through <see cref="DebugGui"/>.</summary>
    protected internal virtual void OnGui() { }

    protected internal virtual void OnAppPause(bool paused) { }

    protected internal virtual void OnAppFocus(bool focused) { }

    protected internal virtual void OnQuit() { }
}
