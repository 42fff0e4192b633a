namespace OrrinEngine;

/// <summary>Sets its own size, before the groups on the same object place their children.</summary>
public interface ILayoutSelfController : ILayoutController;
