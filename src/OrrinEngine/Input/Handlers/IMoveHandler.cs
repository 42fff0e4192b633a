namespace OrrinEngine;

/// <summary>Called when the player navigates with arrow keys, Tab or gamepad while the object is selected.</summary>
public interface IMoveHandler
{
    void OnMove(MoveDirection direction);
}
