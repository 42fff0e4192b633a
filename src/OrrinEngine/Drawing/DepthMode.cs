namespace OrrinEngine;

/// <summary>What drawing has to do with the depth that is there.</summary>
public enum DepthMode
{
    /// <summary>Hidden by what is nearer, and hides what is farther.</summary>
    TestAndWrite,

    /// <summary>Hidden by what is nearer, but hides nothing: for what one can see through.</summary>
    Test,

    /// <summary>Drawn over everything.</summary>
    Ignore,
}
