/*
 * Moves its object to one of two positions by the bound condition; Space decides how both are
 * interpreted.
 */
namespace UIBinding;

/// <summary>Switches its object between two positions.</summary>
public class ActivePositionBinding : BooleanBinding
{
    [Stored] public Vector3 ActivePosition;
    [Stored] public Vector3 DeactivePosition;
    [Stored] public Space Space = Space.Self;

    protected override void ApplyNewValue(bool newValue) => Space.SetPosition(Transform, newValue ? ActivePosition : DeactivePosition);
}
