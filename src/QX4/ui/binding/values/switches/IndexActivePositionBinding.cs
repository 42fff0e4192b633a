namespace UIBinding;

/// <summary>Moves its object to one of several positions.</summary>
public class IndexActivePositionBinding : IndexActiveBinding
{
    [Stored] public Vector3[] Positions = [];
    [Stored] public Space Space = Space.Self;

    protected override void ApplyNewValue(int index)
    {
        if (Positions.Length > 0) Space.SetPosition(Transform, Choose(Positions, index));
    }
}
