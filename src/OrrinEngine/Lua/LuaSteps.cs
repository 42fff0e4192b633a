using System.Collections;

namespace OrrinEngine;

/// <summary>Adapts a Lua coroutine to an engine routine, which waits for whatever the coroutine yields.</summary>
sealed class LuaSteps(LuaFunction function) : IEnumerator
{
    readonly Step next = function.As<Step>();

    delegate bool Step(out object? value);

    public object? Current { get; private set; }

    public bool MoveNext()
    {
        var goesOn = next(out var value);
        Current = value;
        return goesOn;
    }

    public void Reset() => throw new NotSupportedException();
}
