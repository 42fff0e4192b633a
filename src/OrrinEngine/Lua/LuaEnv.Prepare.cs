using System.Buffers;
using System.Text;

namespace OrrinEngine;

// Binding a member compiles a stub, which takes about half a millisecond. A frame that first uses dozens of them is visibly late.
public sealed partial class LuaEnv
{
    /// <summary>Every identifier that follows a dot or a colon in a loaded module.</summary>
    readonly HashSet<string> memberNames = [];

    /// <summary>The member names that some module assigns a value to.</summary>
    readonly HashSet<string> assignedNames = [];

    /// <summary>What can stand between a member that is assigned to and the equals sign: other targets.</summary>
    static readonly SearchValues<byte> targets = SearchValues.Create("ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789_., "u8);

    /// <summary>
    /// Compiles now what scripts would otherwise compile at first use: readers, writers and methods of the types, as far as a loaded module names them.
    /// For a delegate type it compiles the adapter that calls a Lua function. Call it behind a loading page.
    /// </summary>
    [NotForScripts]
    public void Prepare(params IEnumerable<Type> types)
    {
        foreach (var type in types)
        {
            if (type.IsAssignableTo(typeof(Delegate)))
            {
                LuaDelegates.Make(type, function: null!); // never called
                continue;
            }

            MetatableOf(Enter(), type);
            LuaMembers.Prepare(type, memberNames, assignedNames);
        }
    }

    void NoteMemberNames(ReadOnlySpan<byte> text)
    {
        while (text.IndexOfAny(".:"u8) is var mark and >= 0)
        {
            text = text[(mark + 1)..];
            var length = 0;
            while (length < text.Length && (char.IsAsciiLetterOrDigit((char)text[length]) || text[length] == '_')) length++;
            if (length == 0) continue;
            var name = Encoding.ASCII.GetString(text[..length]);
            memberNames.Add(name);
            if (IsAssigned(text[length..])) assignedNames.Add(name);
        }
    }

    static bool IsAssigned(ReadOnlySpan<byte> rest) =>
        rest.IndexOfAnyExcept(targets) is var end and >= 0 && rest[end..] is [(byte)'=', not (byte)'=', ..];
}
