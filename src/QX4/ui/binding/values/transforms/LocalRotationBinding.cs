namespace UIBinding;

/// <summary>Binds the local rotation of its object, in degrees.</summary>
public class LocalRotationBinding : PollingVector3Binding
{
    protected override Vector3 GetValue() => Transform.LocalEuler;

    protected override void ApplyNewPollingValue(Vector3 val) => Transform.LocalEuler = val;
}
