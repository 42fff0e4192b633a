namespace UIBinding;

/// <summary>Turns its object to the model's angles against its parent, in degrees.</summary>
public class LocalRotationBinding : PollingVector3Binding
{
    protected override Vector3 GetValue() => Transform.LocalEuler;

    protected override void ApplyNewPollingValue(Vector3 val) => Transform.LocalEuler = val;
}
