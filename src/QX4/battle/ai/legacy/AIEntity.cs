namespace Zarn;

/// <summary>The older AI's brain.</summary>
public class AIEntity;
