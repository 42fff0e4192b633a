namespace OrrinEngine;

/// <summary>What a member's name leads to: a function to call, or one that reads the value.</summary>
readonly record struct LuaMember(int Stub, bool IsMethod);
