using System.Collections;

/// <summary>Lets scripts step through a routine.</summary>
public static class IEnumeratorExtend
{
    public static bool MoveNextByLua(this IEnumerator steps) => steps.MoveNext();

    public static object? GetCurrenByLua(this IEnumerator steps) => steps.Current;
}
