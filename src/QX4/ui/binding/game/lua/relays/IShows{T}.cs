namespace UIBinding;

/// <summary>A declaration that has no compiled binding of its own. Its twin is a relay, which follows the model and hands it each value.</summary>
interface IShows<in T>
{
    void Show(T value);
}
