/*
 * Bind finds the command and converts the template's Params into Args; InvokeAndLogErrors, which
 * derived classes call, passes Args to it. Arguments from SetParams take precedence, and later
 * binds leave them alone.
 */
using System.Globalization;

namespace UIBinding;

/// <summary>Calls a command with a list of arguments, from the template or from code.</summary>
public class ParamsActionBinding : CommandBinding
{
    [Stored] public Parameter[] Params = [];

    protected Action<object[]>? Action;
    protected object[]? Args;

    bool paramsSet;

    public override void Bind()
    {
        if (GetModelView(ref Path).OrNull() is not { } view) return;
        IsPropertyFound = (Action = view.FindParamsAction(Path)) != null;
        if (!IsPropertyFound || paramsSet) return;
        // A rebind reuses an array of the right length.
        if (Args?.Length != Params.Length) Args = new object[Params.Length];
        // A null result, from an unknown type or a null string, keeps the element's previous
        // value.
        for (var i = 0; i < Params.Length; i++) Args[i] = Convert(Params[i]) ?? Args[i];
    }

    public override void Unbind() => Action = null;

    /// <summary>Replaces the template's arguments permanently.</summary>
    public void SetParams(object[] ps) => (Args, paramsSet) = (ps, true);

    protected void InvokeAndLogErrors()
    {
        // An exception in the command is logged and doesn't reach the caller.
        try
        {
            Action?.Invoke(Args ?? []);
        }
        catch (Exception error)
        {
            Log.Exception(error, WorldObject);
        }
    }

    /// <summary>
    /// A null value gives 0 for Int and Float, but text that isn't a number throws, and Bind
    /// doesn't catch it.
    /// </summary>
    static object? Convert(Parameter parameter) => parameter.Type switch
    {
        SupportType.Int => System.Convert.ToInt32(parameter.Value, CultureInfo.InvariantCulture),
        SupportType.Float => System.Convert.ToSingle(parameter.Value, CultureInfo.InvariantCulture),
        SupportType.String => parameter.Value,
        SupportType.Vector3 => Utils.StrToVector3(parameter.Value),
        SupportType.Vector2 => Utils.StrToVector2(parameter.Value),
        SupportType.Vector4 => Utils.StrToVector4(parameter.Value),
        _ => null,
    };
}
