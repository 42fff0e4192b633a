using System.Text;

namespace OrrinEngine;

/// <summary>One whole message, of text or of bytes.</summary>
public readonly record struct WebSocketMessage(byte[] Data, bool IsText)
{
    public string Text => Encoding.UTF8.GetString(Data);
}
