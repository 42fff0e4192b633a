using System.Collections;

/// <summary>Advances an enumerator step by step, for scripts.</summary>
public static class IEnumeratorExtend
{
    public static bool MoveNextByLua(this IEnumerator steps) => steps.MoveNext();

    public static object? GetCurrenByLua(this IEnumerator steps) => steps.Current;
}
