namespace Zarn;

/// <summary>Sends events again until the room has answered them.</summary>
public class CachedEventMgr;
