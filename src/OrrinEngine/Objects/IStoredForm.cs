namespace OrrinEngine;

/// <summary>For classes whose stored members are filled only for saving and loading.</summary>
public interface IStoredForm
{
    /// <summary>Fills the stored members before saving.</summary>
    void BeforeStore();

    /// <summary>Restores the content from the stored members after loading.</summary>
    void AfterLoad();
}
