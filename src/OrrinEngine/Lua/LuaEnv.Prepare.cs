using System.Text;

namespace OrrinEngine;

// Binding a member compiles a stub, which takes about half a millisecond. A frame that first uses dozens of them is visibly late.
public sealed partial class LuaEnv
{
    /// <summary>Every identifier that follows a dot or a colon in a loaded module.</summary>
    readonly HashSet<string> memberNames = [];

    /// <summary>
    /// Compiles bindings ahead of their first use: readers and methods of the given types whose names occur in a loaded module. For a delegate type
    /// it compiles the adapter that calls a Lua function. Call it behind a loading page.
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
            LuaMembers.Prepare(type, memberNames);
        }
    }

    void NoteMemberNames(ReadOnlySpan<byte> text)
    {
        while (text.IndexOfAny(".:"u8) is var mark and >= 0)
        {
            text = text[(mark + 1)..];
            var length = 0;
            while (length < text.Length && (char.IsAsciiLetterOrDigit((char)text[length]) || text[length] == '_')) length++;
            if (length > 0) memberNames.Add(Encoding.ASCII.GetString(text[..length]));
        }
    }
}
