namespace OrrinEngine;

/// <summary>Receives keyboard input once a frame while the object is selected.</summary>
public interface IKeyHandler
{
    /// <returns>True when it is typed into: keys then neither confirm nor move the selection.</returns>
    bool OnKeys();
}
