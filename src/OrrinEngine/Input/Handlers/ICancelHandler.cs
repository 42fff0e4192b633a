namespace OrrinEngine;

/// <summary>Called when the player goes back (Escape, or the gamepad's right button) while the object is selected.</summary>
public interface ICancelHandler
{
    void OnCancel();
}
