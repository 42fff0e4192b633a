namespace OrrinEngine;

/// <summary>Base of components that may have a <see cref="RoomView"/> on their object.</summary>
public abstract class RoomBehaviour : SceneBehaviour
{
    public RoomView? View => GetComponent<RoomView>();
}
