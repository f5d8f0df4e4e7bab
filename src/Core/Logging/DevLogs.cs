using System.Runtime.CompilerServices;

namespace DefaultUtils;

/// Writes lines into the engine's log, named by a category where there is one.
public static class DevLogs
{
    /// The category for lines about missing features.
    public const string NotImplemented = "Not Implemented";

    public static void Log(object? message) => Current.Log.Info(TextOf(message));

    /// Logs a line that is tied to a part of the scene.
    public static void Log(this ScenePart context, object? message) => Current.Log.Info(TextOf(message), context);

    public static void LogWarning(string message) => Current.Log.Warning(message);

    public static void LogError(object? message) => Current.Log.Error(TextOf(message));

    public static void LogException(Exception exception) => Current.Log.Error(exception);

    public static void LogWithCategory(this string category, object? message) => Current.Log.Info($"[{category}] {message}");

    public static void LogRowWithCategory(this string category, params ReadOnlySpan<(int Width, object? Value)> widths) =>
        category.LogWithCategory(TableStringExtensions.Row(widths, "|"));

    /// Logs under the name of the calling method if no category is given.
    public static void LogInvokerName([CallerMemberName] string category = "default") => category.LogWithCategory("");

    /// Logs under the name of the object's class.
    public static void DevLog(this object obj, object? message) => obj.GetType().Name.LogWithCategory(message);

    private static string TextOf(object? message) => message?.ToString() ?? "";
}
