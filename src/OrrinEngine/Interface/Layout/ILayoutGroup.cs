namespace OrrinEngine;

/// <summary>Sets the sizes and positions of its children.</summary>
public interface ILayoutGroup : ILayoutController;
