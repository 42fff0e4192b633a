namespace UIMark;

/// <summary>Decides whether a mark is shown, or handles a click on it.</summary>
public delegate void MarkHandler(IMark mark);
