/// <summary>The interface between a pool's root object and its manager.</summary>
public interface IPoolManager
{
    /// <summary>Number of objects in use.</summary>
    int ActiveCount { get; }

    int TotalCount { get; }

    /// <summary>Number of unused objects.</summary>
    int AvailableCount { get; }

    /// <summary>Destroys all unused objects and removes the pools.</summary>
    void Release();
}
