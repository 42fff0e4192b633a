namespace Zarn;

/// <summary>A bullet that is only seen: a tracer between two points.</summary>
public class FakeBullet : SceneBehaviour;
