namespace OrrinEngine;

/// <summary>Hears when its object is no longer the selected one.</summary>
public interface IDeselectHandler
{
    void OnDeselected();
}
