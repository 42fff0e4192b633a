/*
 * Gathers the facts into a new dictionary at each call. Those taken from Host include its
 * overrides; the others come from the runtime, the renderer and Linux's processor list. Without
 * that list, the processor type falls back to the architecture and the frequency to 0.
 */
using System.Globalization;
using System.Runtime.InteropServices;

namespace OrrinEngine;

/// <summary>What support and statistics want to know of a machine.</summary>
static class MachineFacts
{
    const int Megabyte = 1 << 20;

    /// <summary>
    /// A line "cpu MHz : 2400.12" is cut after its last colon, parsed with a decimal point in every
    /// culture, and truncated to 2400.
    /// </summary>
    public static Dictionary<string, object> Read() => new()
    {
        ["operatingSystem"] = Host.OperatingSystem,
        ["operatingSystemFamily"] = (int)Host.System,
        ["processorType"] = ReadProcessor("model name") ?? RuntimeInformation.ProcessArchitecture.ToString(),
        ["processorFrequency"] = double.TryParse(ReadProcessor("cpu MHz"), CultureInfo.InvariantCulture, out var megahertz) ? (int)megahertz : 0,
        ["processorCount"] = Environment.ProcessorCount,
        ["systemMemorySize"] = GC.GetGCMemoryInfo().TotalAvailableMemoryBytes / Megabyte,
        ["deviceUniqueIdentifier"] = Host.DeviceId,
        ["deviceName"] = Host.DeviceName,
        ["deviceModel"] = Host.DeviceModel,
        ["graphicsDeviceName"] = Gpu.RendererName,
    };

    /// <summary>Reads an entry of the first processor that Linux lists.</summary>
    static string? ReadProcessor(string name) =>
        File.Exists("/proc/cpuinfo")
            ? File.ReadLines("/proc/cpuinfo").FirstOrDefault(line => line.StartsWith(name, StringComparison.Ordinal))?.Split(':')[^1].Trim()
            : null;
}
