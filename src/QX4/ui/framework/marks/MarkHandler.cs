namespace UIMark;

/// <summary>Decides whether a mark shows, or records a click on it.</summary>
public delegate void MarkHandler(IMark mark);
