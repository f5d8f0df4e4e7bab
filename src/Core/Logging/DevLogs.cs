using System.Runtime.CompilerServices;

namespace DefaultUtils;

/// One line each in the engine's log, named by a category where there is one.
public static class DevLogs
{
    /// The category of what is still to come.
    public const string NotImplemented = "Not Implemented";

    public static void Log(object? message) => Current.Log.Info(TextOf(message));

    /// The line is tied to a part of the scene.
    public static void Log(this ScenePart context, object? message) => Current.Log.Info(TextOf(message), context);

    public static void LogWarning(string message) => Current.Log.Warning(message);

    public static void LogError(object? message) => Current.Log.Error(TextOf(message));

    public static void LogException(Exception exception) => Current.Log.Error(exception);

    public static void LogWithCategory(this string category, object? message) => Current.Log.Info($"[{category}] {message}");

    public static void LogRowWithCategory(this string category, params ReadOnlySpan<(int Width, object? Value)> widths) =>
        category.LogWithCategory(TableStringExtensions.Row(widths, "|"));

    /// Without a category it names the method that calls.
    public static void LogInvokerName([CallerMemberName] string category = "default") => category.LogWithCategory("");

    /// The category is the class of the object.
    public static void DevLog(this object obj, object? message) => obj.GetType().Name.LogWithCategory(message);

    private static string TextOf(object? message) => message?.ToString() ?? "";
}
