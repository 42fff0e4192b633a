namespace Zarn;

/// <summary>Base of data that is loaded from JSON text, and reloaded only when the text has changed.</summary>
[PublicApi]
public abstract class JsonProfile : IJsonProfile
{
    string? loaded;

    public virtual void LoadProfile(string jsonContent)
    {
        if (loaded != null && loaded == jsonContent) return;
        loaded = jsonContent;
        Load(jsonContent);
    }

    /// <summary>The text that was loaded last.</summary>
    public virtual string? GetJsonContent() => loaded;

    /// <summary>Forces the next load, even if the text is the same.</summary>
    public void SetDirty() => loaded = null;

    protected abstract void Load(string jsonContent);
}
