using System.Collections;

namespace OrrinEngine;

/// <summary>A Lua coroutine as the steps of a routine: what it yields is what the routine waits for.</summary>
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
