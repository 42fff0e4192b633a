/*
 * Runs app methods that Java names in a JSON message and reports how each call ended. OnCallKorvi
 * hands the text to HandleCallKorviAsync, which reads it, lets InvokeCallKorviAsync find and run a
 * method, and replies if the message has a request id. The action is split into class, method and
 * kind, then compared with the registered targets. Candidates are tried in a fixed order until the
 * text parameters convert to one method's types. The target list is static, so it is shared by all
 * helpers and guarded by a lock when targets are added, removed or copied.
 */
using System.Globalization;
using System.Reflection;
using Newtonsoft.Json;

namespace Zarn.Varnel;

// Calls from the Java side into the app. Only methods marked [KorviCallable] can be reached.
public sealed partial class VarnelBindingHelper
{
    /// <summary>
    /// Holds strong references: a registered object stays in memory until it is unregistered or the
    /// list is cleared.
    /// </summary>
    static readonly List<CallKorviTarget> callKorviTargets = [];

    /// <summary>
    /// Which methods an action may reach. The separator in the action decides it, and
    /// IsDispatchKindMatch applies it.
    /// </summary>
    enum CallKorviDispatchKind
    {
        Any,
        Instance,
        Static,
    }

    /// <summary>
    /// Opens the marked instance methods of this object and the marked static methods of its class.
    /// Registering the same object again has no effect.
    /// </summary>
    public static void RegisterCallKorviTarget(object target)
    {
        ArgumentNullException.ThrowIfNull(target);
        Register(new(target, target.GetType()));
    }

    /// <summary>Lets Java call the static methods of a class.</summary>
    [PublicApi]
    public static void RegisterCallKorviTarget(Type targetType)
    {
        ArgumentNullException.ThrowIfNull(targetType);
        Register(new(null, targetType));
    }

    /// <summary>
    /// Removes only this very object. Other objects of its class and the class's own entry stay,
    /// and null is ignored.
    /// </summary>
    public static void UnregisterCallKorviTarget(object? target)
    {
        if (target != null) Unregister(new(target, target.GetType()));
    }

    /// <summary>Removes a class. Registered objects of that class stay.</summary>
    [PublicApi]
    public static void UnregisterCallKorviTarget(Type? targetType)
    {
        if (targetType != null) Unregister(new(null, targetType));
    }

    /// <summary>
    /// Returns at the first wait. Errors are caught in HandleCallKorviAsync, so they do not reach
    /// the sender of the message.
    /// </summary>
    public void OnCallKorvi(string jsonResult) => HandleCallKorviAsync(jsonResult).Forget();

    /// <summary>Calls the first method that the action names and whose parameters fit, and gives its result as text.</summary>
    internal static async Task<string?> InvokeCallKorviAsync(CallKorviData callData)
    {
        if (string.IsNullOrWhiteSpace(callData.Action)) throw new InvalidOperationException("Invalid Korvi call payload: it has no action.");
        // A message without parameters can still call a method that takes none.
        var texts = callData.Parameters ?? [];
        foreach (var (target, method) in GetCandidateMethods(ParseRoute(callData.Action)))
        {
            // A method that does not fit is passed over, so overloads can share a name. With
            // "abc", Set(int) fails and Set(string) is then tried.
            if (!TryBuildArguments(method, texts, out var args)) continue;
            // DoNotWrapExceptions lets the method's own exception through, so the reply carries
            // its message and not that of a TargetInvocationException.
            var result = method.Invoke(target.Instance, BindingFlags.DoNotWrapExceptions, null, args, null);
            if (result is Task task)
            {
                await task;
                // Read from the declared return type: a method declared as Task has no Result
                // property and gives null, while Task<int> gives its number.
                result = method.ReturnType.GetProperty(nameof(Task<>.Result))?.GetValue(task);
            }

            // A string is returned as it is, without JSON quotes. Other values become JSON.
            return result is null or string ? (string?)result : Json.From(result);
        }

        // Also reached when a method of that name exists but no parameter list fitted.
        throw new MissingMethodException($"No Korvi method matched action '{callData.Action}' with {texts.Count} parameter(s).");
    }

    static void Register(CallKorviTarget target)
    {
        // Search and addition share one lock, so two threads cannot both add the same target.
        lock (callKorviTargets)
            if (!callKorviTargets.Exists(target.IsSame))
                callKorviTargets.Add(target);
    }

    static void Unregister(CallKorviTarget target)
    {
        lock (callKorviTargets) callKorviTargets.RemoveAll(target.IsSame);
    }

    static async Task HandleCallKorviAsync(string jsonResult)
    {
        // Declared outside the try block so that the error path can still read the action and
        // request id. It stays null if the message cannot be read, and then no reply is sent.
        CallKorviData? call = null;
        try
        {
            call = Read<CallKorviData>(jsonResult);
            Log.Logger.Debug("VarnelBinding OnCallKorvi: {Action}", call.Action);
            Reply(true, await InvokeCallKorviAsync(call), null);
        }
        catch (Exception error)
        {
            Log.Logger.Error(error, "OnCallKorvi failed. action={Action}", call?.Action);
            Reply(false, null, error.Message);
        }

        void Reply(bool ok, string? data, string? error)
        {
            if (!string.IsNullOrWhiteSpace(call?.RequestId)) VarnelBinding.ResolveKorviCall(call.RequestId, ok, data, error);
        }
    }

    /// <summary>"Class:Method" names an instance method, "Class.Method" a static one, "Method" either.</summary>
    static CallKorviRoute ParseRoute(string action)
    {
        // The colon is tried first, so "Zarn.Shop:Buy" gives class "Zarn.Shop" and method "Buy".
        // "Zarn.Shop.Buy" splits at the last dot into the same two names, but as a static call.
        return Split(':', CallKorviDispatchKind.Instance) ?? Split('.', CallKorviDispatchKind.Static) ?? new("", action, CallKorviDispatchKind.Any);

        // Both sides of the separator must have text. "Shop:" and ":Buy" are not split here and,
        // having no dot, end up whole as method names.
        CallKorviRoute? Split(char separator, CallKorviDispatchKind kind) =>
            action.LastIndexOf(separator) is > 0 and var at && at < action.Length - 1 ? new(action[..at], action[(at + 1)..], kind) : null;
    }

    static IEnumerable<(CallKorviTarget Target, MethodInfo Method)> GetCandidateMethods(CallKorviRoute route)
    {
        // Non-public methods count as well: the attribute opens a method, not its visibility.
        const BindingFlags All = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static;
        List<CallKorviTarget> targets;
        // The search runs on a copy, because the caller draws candidates one by one and a called
        // method may itself register or remove targets.
        lock (callKorviTargets) targets = [.. callKorviTargets];
        // The manager can be called without being registered. It is added last, so registered
        // targets are tried before it.
        if (VarnelMgr.Inst.Exists() && new CallKorviTarget(VarnelMgr.Inst, typeof(VarnelMgr)) is var manager && !targets.Exists(manager.IsSame))
            targets.Add(manager);

        // Targets keep their order in the list, and methods within a target are sorted by metadata
        // token, so which overload wins does not depend on the order reflection returns.
        return targets.Where(target => IsTargetMatch(target, route)).SelectMany(target => target.TargetType.GetMethods(All)
            .Where(method => method.Name == route.MethodName && method.IsDefined(typeof(KorviCallableAttribute)))
            .Where(method => IsDispatchKindMatch(target, method, route.DispatchKind))
            .OrderBy(method => method.MetadataToken)
            .Select(method => (target, method)));
    }

    /// <summary>
    /// A class may be given by short or full name, with exact case. An action without a class
    /// matches every target.
    /// </summary>
    static bool IsTargetMatch(CallKorviTarget target, CallKorviRoute route) =>
        string.IsNullOrWhiteSpace(route.ClassName) || route.ClassName == target.TargetType.Name || route.ClassName == target.TargetType.FullName;

    /// <summary>
    /// A static method can be reached through an object's entry too. An instance method needs an
    /// entry that holds an object.
    /// </summary>
    static bool IsDispatchKindMatch(CallKorviTarget target, MethodInfo method, CallKorviDispatchKind dispatchKind) => method.IsStatic
        ? dispatchKind != CallKorviDispatchKind.Instance
        : dispatchKind != CallKorviDispatchKind.Static && target.Instance != null;

    static bool TryBuildArguments(MethodInfo method, List<string?> rawParameters, out object?[] args)
    {
        var parameters = method.GetParameters();
        args = new object?[parameters.Length];
        // The counts must be equal. Default values of optional parameters are not filled in.
        if (parameters.Length != rawParameters.Count) return false;
        for (var i = 0; i < args.Length; i++)
        {
            try
            {
                args[i] = ConvertParameter(rawParameters[i], parameters[i].ParameterType);
            }
            catch (Exception error)
            {
                // The value and the error's message, which quotes it, stay out of the log.
                Log.Logger.Warning("Convert parameter failed. targetType={TargetType}, error={Error}", parameters[i].ParameterType.FullName, error.GetType().Name);
                return false;
            }
        }

        return true;
    }

    static object? ConvertParameter(string? rawValue, Type parameterType)
    {
        // Strings take the text unchanged, including null, and are never parsed as JSON.
        if (parameterType == typeof(string)) return rawValue;
        var type = Nullable.GetUnderlyingType(parameterType) ?? parameterType;
        // Null is accepted for reference types and for int?, but not for int. The exception makes
        // TryBuildArguments reject the method.
        if (rawValue == null)
            return type.IsValueType && type == parameterType ? throw new InvalidCastException($"Null cannot be assigned to non-nullable type {type.FullName}.") : null;

        // Names match in any case, and numeric text is accepted too.
        if (type.IsEnum) return Enum.Parse(type, rawValue, ignoreCase: true);
        if (type == typeof(Guid)) return Guid.Parse(rawValue);
        // RoundtripKind keeps the kind that the text states: a time ending in Z stays UTC and is
        // not turned into local time.
        if (type == typeof(DateTime)) return DateTime.Parse(rawValue, CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind);
        // Uses the invariant culture, so "1.5" is one and a half whatever the device's language.
        if (type.IsPrimitive || type == typeof(decimal)) return Convert.ChangeType(rawValue, type, CultureInfo.InvariantCulture);
        // Remaining types, such as lists and classes, are read from the parameter's text as JSON.
        return Json.To(rawValue, parameterType);
    }

    [ResetState]
    static void ResetTargets() => callKorviTargets.Clear();

    /// <summary>The data of the message "OnCallKorvi". Without a request id it gets no reply.</summary>
    public sealed class CallKorviData
    {
        /// <summary>
        /// If blank, the method still runs, but its outcome is only logged on failure.
        /// </summary>
        [JsonProperty("requestId")] public string? RequestId { get; set; }
        [JsonProperty("action")] public string? Action { get; set; }
        [JsonProperty("parameters"), NotLogged] public List<string?>? Parameters { get; set; }
    }

    sealed record CallKorviTarget(object? Instance, Type TargetType)
    {
        /// <summary>
        /// Compares objects by reference, so two objects that are equal by their own Equals remain
        /// separate targets. For class entries both instances are null and the type decides.
        /// </summary>
        public bool IsSame(CallKorviTarget other) => ReferenceEquals(Instance, other.Instance) && TargetType == other.TargetType;
    }

    /// <summary>
    /// ClassName is empty when the action gave only a method.
    /// </summary>
    sealed record CallKorviRoute(string ClassName, string MethodName, CallKorviDispatchKind DispatchKind);
}
