namespace Zarn.Varnel;

/// <inheritdoc/>
public class InvokeOption(int timeout) : IInvokeOption
{
    public int Timeout { get; set; } = timeout;
}
