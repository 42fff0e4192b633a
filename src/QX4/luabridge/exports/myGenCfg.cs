/// <summary>Files, events and scenes for scripts.</summary>
public static class myGenCfg
{
    public static readonly List<Type> cfg = [typeof(TextAsset), typeof(Messenger), typeof(Scenes), typeof(Texture2D)];
}
