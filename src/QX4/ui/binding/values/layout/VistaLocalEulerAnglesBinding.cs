namespace UIBinding;

/// <summary>Two-way binding of its object's local Euler angles.</summary>
public class VistaLocalEulerAnglesBinding : PollingVector3Binding
{
    protected override Vector3 GetValue() => Transform.LocalEuler;

    protected override void ApplyNewPollingValue(Vector3 val) => Transform.LocalEuler = val;
}
