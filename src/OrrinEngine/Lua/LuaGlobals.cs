using System.Text;

namespace OrrinEngine;

/// <summary>Lists the global variables that a script names, without running it.</summary>
/// <remarks>
/// Lua's own compiler decides which names are local variables. This reads its bytecode, in which a global is a field of the upvalue "_ENV".
/// </remarks>
[NotForScripts]
public sealed class LuaGlobals
{
    const string Environment = "_ENV";
    const byte Version = 0x54; // the layout below and the instructions are those of Lua 5.4
    const int HeaderSize = 31;

    readonly List<Use> found = [];
    readonly BinaryReader bytecode;

    LuaGlobals(byte[] bytecode)
    {
        if (bytecode[4] != Version) throw new NotSupportedException("This reads the bytecode of Lua 5.4 only.");
        this.bytecode = new BinaryReader(new MemoryStream(bytecode));
        this.bytecode.BaseStream.Position = HeaderSize + 1; // one byte counts the upvalues of the main function
    }

    enum Instruction
    {
        LoadConstant = 3,
        GetUpvalue = 9,
        GetUpvalueField = 11,
        SetUpvalueField = 15,
    }

    /// <summary>Finds the globals that a script uses, in the order of their lines. Throws on a syntax error.</summary>
    public static IEnumerable<Use> In(ReadOnlySpan<byte> script)
    {
        using var env = new LuaEnv();
        var globals = new LuaGlobals(env.Compile(script, "script"));
        globals.ReadFunction();
        return globals.found.OrderBy(use => use.Line);
    }

    void ReadFunction()
    {
        ReadText(); // the script's name
        var firstLine = ReadSize();
        ReadSize(); // its last line
        Skip(3); // parameters and stack
        var code = ReadList(bytecode.ReadUInt32);
        var constants = ReadList(ReadConstant);
        Skip(3 * ReadSize()); // where the upvalues come from
        for (var left = ReadSize(); left > 0; left--) ReadFunction();
        var lines = ReadLines(firstLine);
        ReadList(() => (ReadText(), ReadSize(), ReadSize())); // local variables and where they hold
        var upvalues = ReadList(ReadText);

        for (var i = 0; i < code.Length; i++)
        {
            var a = (code[i] >> 7) & 0xFF;
            var b = (code[i] >> 16) & 0xFF;
            var c = code[i] >> 24;
            switch ((Instruction)(code[i] & 0x7F))
            {
                case Instruction.GetUpvalueField when upvalues[b] == Environment:
                    found.Add(new Use(constants[c]!, lines[i], IsAssigned: false));
                    break;
                case Instruction.SetUpvalueField when upvalues[a] == Environment:
                    found.Add(new Use(constants[b]!, lines[i], IsAssigned: true));
                    break;

                // A name that is not among the function's first 256 constants. What happens to it comes much later, so it counts as assigned.
                case Instruction.GetUpvalue when upvalues[b] == Environment && (Instruction)(code[i + 1] & 0x7F) == Instruction.LoadConstant:
                    if (constants[code[i + 1] >> 15] is { } name) found.Add(new Use(name, lines[i], IsAssigned: true));
                    break;
            }
        }
    }

    /// <summary>Each instruction's line is stored as the distance from the one before, or on its own where that is too far.</summary>
    int[] ReadLines(int line)
    {
        var steps = ReadList(bytecode.ReadSByte);
        var far = new Queue<int>(ReadList(() => (ReadSize(), Line: ReadSize()).Line));
        return Array.ConvertAll(steps, step => line = step == sbyte.MinValue ? far.Dequeue() : line + step);
    }

    /// <summary>Reads a constant of a function. Returns null if it is not a string.</summary>
    string? ReadConstant()
    {
        switch (bytecode.ReadByte())
        {
            case 0x03 or 0x13: // a number
                Skip(8);
                return null;
            case 0x04 or 0x14: return ReadText();
            default: return null; // nil, false and true
        }
    }

    T[] ReadList<T>(Func<T> read)
    {
        var items = new T[ReadSize()];
        for (var i = 0; i < items.Length; i++) items[i] = read();
        return items;
    }

    string ReadText() => Encoding.UTF8.GetString(bytecode.ReadBytes(Math.Max(ReadSize() - 1, 0)));

    /// <summary>Seven bits in each byte, the highest first. The last byte is marked.</summary>
    int ReadSize()
    {
        var size = 0;
        while (true)
        {
            var next = bytecode.ReadByte();
            size = size << 7 | next & 0x7F;
            if (next >= 0x80) return size;
        }
    }

    void Skip(int bytes) => bytecode.BaseStream.Position += bytes;

    /// <summary>A place where a script reads or assigns a global variable.</summary>
    public readonly record struct Use(string Name, int Line, bool IsAssigned);
}
