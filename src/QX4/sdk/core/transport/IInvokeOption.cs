namespace Zarn.Varnel;

/// <summary>How a call is made.</summary>
public interface IInvokeOption
{
    /// <summary>Milliseconds, cut to whole seconds: below 1000 there is no time-out.</summary>
    int Timeout { get; set; }
}
