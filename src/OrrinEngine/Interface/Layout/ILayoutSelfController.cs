namespace OrrinEngine;

/// <summary>Sets its own size, before layout groups on the same object arrange their children.</summary>
public interface ILayoutSelfController : ILayoutController;
