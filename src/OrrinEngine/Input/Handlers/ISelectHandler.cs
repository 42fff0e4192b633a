namespace OrrinEngine;

/// <summary>Called when the object becomes selected.</summary>
public interface ISelectHandler
{
    void OnSelected();
}
