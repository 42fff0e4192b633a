namespace OrrinEngine;

/// <summary>Holds its content in stored members only on the way to a file and back.</summary>
public interface IStoredForm
{
    /// <summary>Fills the stored members.</summary>
    void BeforeStore();

    /// <summary>Takes the content from the stored members, once they are set.</summary>
    void AfterLoad();
}
