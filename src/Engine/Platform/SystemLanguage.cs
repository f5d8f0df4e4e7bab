using System.Runtime.InteropServices;

namespace Engine.Platform;

/// The language in which Windows and macOS speak to the player. .NET names none of them to a program that runs without cultures;
/// Linux tells it by environment variables.
internal static unsafe partial class SystemLanguage
{
    private const string CoreFoundation = "/System/Library/Frameworks/CoreFoundation.framework/CoreFoundation";

    /// The longest list of names that is read, in characters.
    private const int Longest = 512;

    /// A code such as "fr-FR"; empty where the system doesn't tell.
    public static string Read()
    {
        try
        {
            return OperatingSystem.IsWindows() ? ReadWindows()
                : OperatingSystem.IsMacOS() ? ReadMac()
                : "";
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException)
        {
            return "";
        }
    }

    /// Windows lists the languages of its own texts, each with a zero behind it.
    private static string ReadWindows()
    {
        const uint asNames = 8;
        var names = stackalloc char[Longest];
        var length = (uint)Longest;
        return GetUserPreferredUILanguages(asNames, out _, names, ref length) != 0 ? new string(names) : "";
    }

    private static string ReadMac()
    {
        const uint utf8 = 0x08000100;
        var languages = CFLocaleCopyPreferredLanguages();
        if (languages == 0)
            return "";
        var name = stackalloc byte[Longest];
        var isRead = CFArrayGetCount(languages) > 0 && CFStringGetCString(CFArrayGetValueAtIndex(languages, 0), name, Longest, utf8) != 0;
        CFRelease(languages);
        return isRead ? Marshal.PtrToStringUTF8((nint)name)! : "";
    }

    [LibraryImport("kernel32")]
    private static partial int GetUserPreferredUILanguages(uint flags, out uint count, char* names, ref uint length);

    [LibraryImport(CoreFoundation)]
    private static partial nint CFLocaleCopyPreferredLanguages();

    [LibraryImport(CoreFoundation)]
    private static partial nint CFArrayGetCount(nint array);

    [LibraryImport(CoreFoundation)]
    private static partial nint CFArrayGetValueAtIndex(nint array, nint index);

    [LibraryImport(CoreFoundation)]
    private static partial byte CFStringGetCString(nint text, byte* buffer, nint size, uint encoding);

    [LibraryImport(CoreFoundation)]
    private static partial void CFRelease(nint thing);
}
