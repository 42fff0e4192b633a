namespace UIBinding;

/// <summary>A script's function in the three forms that command bindings ask for. The script looks it up at each call.</summary>
sealed class ScriptCommand(ScriptModel model, string name)
{
    public Action Action => field ??= () => model.Run(name, []);

    public Func<bool> Func => field ??= () => model.Run(name, []) is not (null or false);

    public Action<object[]> ParamsAction => field ??= arguments => model.Run(name, arguments);
}
