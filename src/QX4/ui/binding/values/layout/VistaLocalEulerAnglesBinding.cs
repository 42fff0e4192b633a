namespace UIBinding;

/// <summary>Keeps the local angles of its object and the model in step.</summary>
public class VistaLocalEulerAnglesBinding : PollingVector3Binding
{
    protected override Vector3 GetValue() => Transform.LocalEuler;

    protected override void ApplyNewPollingValue(Vector3 val) => Transform.LocalEuler = val;
}
