namespace OrrinEngine;

/// <summary>Hears when the player goes back while its object is selected: Escape or the gamepad's right button.</summary>
public interface ICancelHandler
{
    void OnCancel();
}
