namespace OrrinEngine;

/// <summary>Runs code that isn't the engine's: a failure is logged with its object, and the caller goes on.</summary>
static class Callback
{
    public static void Run(SceneBehaviour behaviour, Action<SceneBehaviour> call)
    {
        try
        {
            call(behaviour);
        }
        catch (Exception error)
        {
            Log.Exception(error, behaviour);
        }
    }

    public static void Run<T>(SceneBehaviour behaviour, T argument, Action<SceneBehaviour, T> call)
    {
        try
        {
            call(behaviour, argument);
        }
        catch (Exception error)
        {
            Log.Exception(error, behaviour);
        }
    }

    public static void Run(Action call, EngineObject? context = null)
    {
        try
        {
            call();
        }
        catch (Exception error)
        {
            Log.Exception(error, context);
        }
    }
}
