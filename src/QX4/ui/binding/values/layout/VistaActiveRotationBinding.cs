namespace UIBinding;

/// <summary>Switches its object between two local rotations.</summary>
public class VistaActiveRotationBinding : BooleanBinding
{
    [Stored] public Vector3 ActiveAngles;
    [Stored] public Vector3 DeActiveAngles;

    protected override void ApplyNewValue(bool newValue) => Transform.LocalEuler = newValue ? ActiveAngles : DeActiveAngles;
}
