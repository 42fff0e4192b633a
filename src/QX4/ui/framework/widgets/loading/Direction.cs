namespace VistaExtend;

/// <summary>The axis along which a <see cref="ProgressBar"/> shrinks.</summary>
public enum Direction
{
    Horizontal,
    Vertival,
}
