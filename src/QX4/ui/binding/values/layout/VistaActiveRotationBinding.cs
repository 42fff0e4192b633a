namespace UIBinding;

/// <summary>Turns its object to one of two sets of local angles.</summary>
public class VistaActiveRotationBinding : BooleanBinding
{
    [Stored] public Vector3 ActiveAngles;
    [Stored] public Vector3 DeActiveAngles;

    protected override void ApplyNewValue(bool newValue) => Transform.LocalEuler = newValue ? ActiveAngles : DeActiveAngles;
}
