using RoomProtocol;
using Table = System.Collections.Generic.Dictionary<byte, object?>;

namespace OrrinEngine;

// Giving up a place without entering its room.
public static partial class RoomClient
{
    /// <summary>
    /// Gives up the user's place in a room that the client was torn out of. This takes a connection of its own, so the client can enter other rooms
    /// meanwhile.
    /// </summary>
    /// <param name="hear">Called with the code and the content of each event that the room sends to greet the user.</param>
    /// <returns>False if the user has no place there, or the server does not answer.</returns>
    public static async Task<bool> GiveUpPlace(string host, int port, string room, Action<byte, object?> hear)
    {
        var (server, latest) = ($"{host}:{port}", Transport.NowMs + AnswerSeconds * 1000);
        var rejoin = new Table { [Field.RoomName] = room, [Field.RejoinKey] = KeyTo(server, room) }; // now, because the next room replaces the key
        using var own = NewLink(server, port);
        await Frames.Until(() => own.IsConnected || HasEnded());

        short? error;
        while ((error = await Ask(Operation.Rejoin, rejoin)) == RoomError.StillActive)
            await Frames.Delay(1, Clock.Real); // the server has yet to notice that the old connection is dead
        return error == 0 && await Ask(Operation.Leave, []) == 0;

        bool HasEnded()
        {
            own.Service();
            return own.EndCause != DisconnectCause.None || Transport.NowMs > latest;
        }

        async Task<short?> Ask(Operation operation, Table request)
        {
            short? answer = null;
            own.Send(writer.Write(MessageKind.Operation, (byte)operation, 0, request), isReliable: true);
            own.Flush();
            await Frames.Until(() => (answer = ReadAnswer(own, hear)) != null || HasEnded());
            return answer;
        }
    }

    /// <returns>Its error, or 0; null if it has not arrived yet.</returns>
    static short? ReadAnswer(RoomLink from, Action<byte, object?> hear)
    {
        while (from.TryTake(out var bytes))
        {
            using (bytes)
            {
                var message = new Message(bytes.Span);
                if (message.Kind == MessageKind.Answer) return message.Number;
                if (message.Kind == MessageKind.Event) hear(message.Code, message.ReadValue(customTypes));
            }
        }

        return null;
    }
}
