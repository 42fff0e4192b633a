namespace UIBinding;

public interface IBinding
{
    /// <summary>Called when the model view has a new context. All members have to be found again.</summary>
    void OnContextChange();
}
