namespace Lintel.Vista.Collections;

/// <summary>A pool of reusable objects. Only for the main thread.</summary>
public class Pool<T>(Action<T>? actionOnGet, Action<T>? actionOnRecycle) where T : class, new()
{
    readonly Stack<T> _stack = [];

    /// <summary>Number of created objects.</summary>
    public int count { get; private set; }

    public int activeCount => count - inactiveCount;

    public int inactiveCount => _stack.Count;

    public T Get()
    {
        if (!_stack.TryPop(out var element)) (element, count) = (new T(), count + 1);
        actionOnGet?.Invoke(element);
        return element;
    }

    public void Recycle(T element)
    {
        if (_stack.TryPeek(out var last) && ReferenceEquals(last, element))
            throw new InvalidOperationException("Internal error. Trying to destroy object that is already released to pool.");

        actionOnRecycle?.Invoke(element);
        _stack.Push(element);
    }

    public void Clear()
    {
        _stack.Clear();
        count = 0;
    }
}
