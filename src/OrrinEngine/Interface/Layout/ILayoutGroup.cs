namespace OrrinEngine;

/// <summary>Sets sizes and places of its children.</summary>
public interface ILayoutGroup : ILayoutController;
