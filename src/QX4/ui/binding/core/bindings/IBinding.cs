namespace UIBinding;

public interface IBinding
{
    /// <summary>The model view has another context: find everything anew.</summary>
    void OnContextChange();
}
