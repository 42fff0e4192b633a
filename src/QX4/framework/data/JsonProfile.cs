namespace Zarn;

/// <summary>Loads itself from a JSON text, and again only when the text has changed.</summary>
public abstract class JsonProfile : IJsonProfile
{
    string? loaded;

    public virtual void LoadProfile(string jsonContent)
    {
        if (loaded != null && loaded == jsonContent) return;
        loaded = jsonContent;
        Load(jsonContent);
    }

    /// <summary>The text last loaded.</summary>
    public virtual string? GetJsonContent() => loaded;

    /// <summary>Lets the next text load even if it is the same.</summary>
    public void SetDirty() => loaded = null;

    protected abstract void Load(string jsonContent);
}
