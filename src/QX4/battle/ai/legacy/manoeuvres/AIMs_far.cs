namespace Zarn;

/// <summary>A manoeuvre far from the target.</summary>
public class AIMs_far : AIMoveStateGen;
