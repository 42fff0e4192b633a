namespace OrrinEngine;

/// <summary>Hears when the player moves on with arrow keys, Tab or gamepad while its object is selected.</summary>
public interface IMoveHandler
{
    void OnMove(MoveDirection direction);
}
