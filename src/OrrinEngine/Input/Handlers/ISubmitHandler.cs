namespace OrrinEngine;

/// <summary>Hears when the player confirms while its object is selected: Enter, Space or the gamepad's lower button.</summary>
public interface ISubmitHandler
{
    void OnSubmit();
}
