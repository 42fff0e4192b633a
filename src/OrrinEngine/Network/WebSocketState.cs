/*
 * Stages of a connection in order; a failed connect goes straight to Closed.
 */
namespace OrrinEngine;

public enum WebSocketState
{
    Connecting = 0,
    Open = 1,
    Closing = 2,
    Closed = 3,
}
