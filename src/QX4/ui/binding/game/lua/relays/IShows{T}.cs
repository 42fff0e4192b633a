namespace UIBinding;

/// <summary>For declarations without a compiled binding of their own. Their twin is a relay that follows the model and passes each value on.</summary>
interface IShows<in T>
{
    void Show(T value);
}
