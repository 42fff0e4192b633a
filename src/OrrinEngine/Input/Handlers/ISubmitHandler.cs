namespace OrrinEngine;

/// <summary>Called when the player confirms (Enter, Space, or the gamepad's lower button) while the object is selected.</summary>
public interface ISubmitHandler
{
    void OnSubmit();
}
