namespace OrrinEngine;

/// <summary>Hears when its object becomes the selected one.</summary>
public interface ISelectHandler
{
    void OnSelected();
}
