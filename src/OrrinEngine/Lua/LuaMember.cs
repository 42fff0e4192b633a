namespace OrrinEngine;

/// <summary>A resolved member: the stub to call for a method, or the stub that reads a property or field.</summary>
readonly record struct LuaMember(int Stub, bool IsMethod);
