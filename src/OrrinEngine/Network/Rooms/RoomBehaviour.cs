namespace OrrinEngine;

/// <summary>Base of components that work with the <see cref="RoomView"/> on their object.</summary>
public abstract class RoomBehaviour : SceneBehaviour
{
    public RoomView? View => GetComponent<RoomView>();
}
