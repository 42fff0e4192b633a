/*
 * Hands out the object recycled last and creates a new one when none is waiting. The optional
 * callbacks run on each object as it is taken, and before it is stored again.
 */
namespace Lintel.Vista.Collections;

/// <summary>A pool of reusable objects. Only for the main thread.</summary>
public class Pool<T>(Action<T>? actionOnGet, Action<T>? actionOnRecycle) where T : class, new()
{
    readonly Stack<T> stack = [];

    /// <summary>Number of created objects.</summary>
    public int count { get; private set; }

    /// <summary>
    /// Objects in use: with 3 created and 1 waiting in the stack, 2.
    /// </summary>
    public int activeCount => count - inactiveCount;

    public int inactiveCount => stack.Count;

    public T Get()
    {
        if (!stack.TryPop(out var element)) (element, count) = (new T(), count + 1);
        actionOnGet?.Invoke(element);
        return element;
    }

    public void Recycle(T element)
    {
        if (stack.TryPeek(out var last) && ReferenceEquals(last, element))
            throw new InvalidOperationException("Internal error. Trying to destroy object that is already released to pool.");

        actionOnRecycle?.Invoke(element);
        stack.Push(element);
    }

    public void Clear()
    {
        stack.Clear();
        count = 0;
    }
}
