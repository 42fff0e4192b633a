namespace OrrinEngine;

/// <summary>Base of the program's own asset classes. A file names the class in "is" and sets its <see cref="StoredAttribute"/> members.</summary>
public abstract class DataAsset : EngineObject;
