using System.Text;

namespace OrrinEngine;

/// <summary>A complete message, text or binary.</summary>
public readonly record struct WebSocketMessage(byte[] Data, bool IsText)
{
    public string Text => Encoding.UTF8.GetString(Data);
}
