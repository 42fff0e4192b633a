namespace OrrinEngine;

/// <summary>Called when the object is no longer selected.</summary>
public interface IDeselectHandler
{
    void OnDeselected();
}
