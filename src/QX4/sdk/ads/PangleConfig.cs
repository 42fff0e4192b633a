namespace Zarn;

/// <summary>The settings with which the Pangle SDK is initialised.</summary>
public sealed record PangleConfig(string AppId, string AppName, PangleMediation Mediation)
{
    [PublicApi] public bool UseMediation => true;

    public bool Debug => false;

    public bool Paid => false;

    [PublicApi] public int AgeGroup => 0;

    [PublicApi] public int TitleBarTheme => 0;

    public string Keywords => "";

    public PanglePrivacy Privacy { get; } = new();
}
