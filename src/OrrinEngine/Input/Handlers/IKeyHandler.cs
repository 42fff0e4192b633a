namespace OrrinEngine;

/// <summary>Takes the keyboard while its object is selected, once a frame.</summary>
public interface IKeyHandler
{
    /// <returns>True when it is typed into: keys then neither confirm nor move the selection.</returns>
    bool OnKeys();
}
