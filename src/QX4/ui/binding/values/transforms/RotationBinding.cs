namespace UIBinding;

/// <summary>Binds the world rotation of its object, in degrees.</summary>
public class RotationBinding : PollingVector3Binding
{
    [Stored] public Space Space;

    protected override Vector3 GetValue() => Space == Space.Self ? Transform.LocalEuler : Transform.Euler;

    protected override void ApplyNewPollingValue(Vector3 val)
    {
        if (Space == Space.Self) Transform.LocalEuler = val;
        else Transform.Euler = val;
    }
}
