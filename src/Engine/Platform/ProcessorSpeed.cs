using System.Globalization;
using Microsoft.Win32;

namespace Engine.Platform;

/// The processor's speed in megahertz. Each system stores it in another place; -1 if it is not found.
internal static class ProcessorSpeed
{
    private const int Unknown = -1;
    private const string MostKilohertz = "/sys/devices/system/cpu/cpu0/cpufreq/cpuinfo_max_freq";
    private const string Processors = "/proc/cpuinfo";

    public static int Read()
    {
        try
        {
            if (OperatingSystem.IsWindows())
                return Registry.GetValue(@"HKEY_LOCAL_MACHINE\HARDWARE\DESCRIPTION\System\CentralProcessor\0", "~MHz", Unknown) as int?
                    ?? Unknown;
            if (File.Exists(MostKilohertz))
                return Parse(File.ReadAllText(MostKilohertz)) is var kilohertz and > 0 ? (int)(kilohertz / 1000) : Unknown;
            return File.Exists(Processors) ? Find(File.ReadLines(Processors)) : Unknown;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or System.Security.SecurityException)
        {
            return Unknown;
        }
    }

    /// The speed of the fastest core, because idle cores run slowly.
    internal static int Find(IEnumerable<string> lines) =>
        (int)
            lines
                .Where(line => line.StartsWith("cpu MHz", StringComparison.Ordinal))
                .Select(line => Parse(line[(line.IndexOf(':') + 1)..]))
                .DefaultIfEmpty(Unknown)
                .Max();

    private static double Parse(string number) =>
        double.TryParse(number, NumberStyles.Float, CultureInfo.InvariantCulture, out var value) && value > 0 ? value : Unknown;
}
