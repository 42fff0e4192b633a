namespace Zarn;

/// <summary>A manoeuvre close to the target.</summary>
public class AIMs_near : AIMoveStateGen;
