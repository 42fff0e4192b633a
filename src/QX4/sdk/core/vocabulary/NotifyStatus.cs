namespace Zarn.Varnel;

/// <summary>Whether the game server has received the delivery of an order.</summary>
public enum NotifyStatus : byte
{
    Unnotified = 0,
    Notified = 1,
}
