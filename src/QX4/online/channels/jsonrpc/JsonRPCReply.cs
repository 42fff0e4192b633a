namespace Zarn;

/// <summary>A reply of the game server in the form that scripts use, with its text not yet parsed.</summary>
/// <param name="Code">The header "JsonRPC-Code", or the code of a transport failure.</param>
/// <param name="Id">The id of the request.</param>
public sealed record JsonRPCReply(int Code, string Text, int Id);
