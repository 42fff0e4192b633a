namespace UIBinding;

/// <summary>A script's function in the three forms that command bindings ask for. It runs on whichever model its view shows at the time.</summary>
sealed class ScriptCommand(ModelView view, string name)
{
    public Action Action => field ??= () => Run([]);

    public Func<bool> Func => field ??= () => Run([]) is not (null or false);

    public Action<object[]> ParamsAction => field ??= arguments => Run(arguments);

    object? Run(object[] arguments) => (view.Context as ScriptModel)?.Run(name, arguments);
}
