namespace Zarn;

/// <summary>The aerobatic manoeuvres of AI planes.</summary>
public enum AIAerobaticType
{
    /// <summary>A steep climb.</summary>
    top = 0,

    /// <summary>Two rolls while sliding to the left.</summary>
    left = 1,

    /// <summary>Two rolls while sliding to the right.</summary>
    right = 2,

    /// <summary>A half loop that reverses the heading.</summary>
    back = 3,

    /// <summary>A loop that stops as soon as the nose points at the target.</summary>
    rapidBack = 4,

    none = 5,
}
