namespace Zarn;

/// <summary>Smoke that follows a damaged plane.</summary>
public class PlaneSmokeControl : SceneBehaviour;
