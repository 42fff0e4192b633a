namespace Zarn;

/// <summary>Starts aerobatic manoeuvres with Control, Alt and a letter, for debugging. No brain contains it by default.</summary>
[PublicApi]
public class DebugAIAerobaticState : IState
{
    static readonly (Key Key, AIAerobaticType Type, string Name)[] keys =
    [
        (Key.L, AIAerobaticType.left, "左翻滚"),
        (Key.R, AIAerobaticType.right, "右翻滚"),
        (Key.B, AIAerobaticType.back, "后翻"),
        (Key.T, AIAerobaticType.top, "爬升"),
        (Key.J, AIAerobaticType.rapidBack, "rapidBack"),
    ];

    public bool AIExecute(AIEntity entity)
    {
        if (!Input.IsDown(Key.LeftControl) || !Input.IsDown(Key.LeftAlt)) return false;
        foreach (var (key, type, name) in keys)
        {
            if (!Input.WasPressed(key)) continue;
            AIAerobaticState.StartAerobaticMove(entity, type);
            Log.Info(name);
        }

        return false;
    }
}
