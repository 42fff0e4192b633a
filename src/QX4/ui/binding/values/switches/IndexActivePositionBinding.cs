namespace UIBinding;

/// <summary>Puts its object in one of several places.</summary>
public class IndexActivePositionBinding : IndexActiveBinding
{
    [Stored] public Vector3[] Positions = [];
    [Stored] public Space Space = Space.Self;

    protected override void ApplyNewValue(int index)
    {
        if (Positions.Length > 0) Space.SetPosition(Transform, Choose(Positions, index));
    }
}
