namespace OrrinEngine;

/// <summary>Depth test and depth write.</summary>
public enum DepthMode
{
    /// <summary>Tests and writes depth, as opaque surfaces do.</summary>
    TestAndWrite,

    /// <summary>Tests depth without writing it, as transparent surfaces do.</summary>
    Test,

    /// <summary>Neither tests nor writes depth: drawn over everything.</summary>
    Ignore,
}
