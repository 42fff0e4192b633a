namespace Zarn.Inspector;

public enum InspectorDiplayMode
{
    AlwaysEnabled = 0,
    EnabledInPlayMode = 1,
    DisabledInPlayMode = 2,
}
