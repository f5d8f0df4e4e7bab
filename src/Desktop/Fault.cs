using Engine.Desktop;
using Korrin.Infrastructure;

namespace Korrin.Desktop;

/// Explains errors that keep the game from running: on the console and in the log, and in a window if there is a player.
internal static class Fault
{
    public static void Tell(Exception error, Options? options, IValueStore? values, Journal? journal)
    {
        while (error is AggregateException or TypeInitializationException && error.InnerException is { } cause)
            error = cause;
        // The messages of these errors are for players, those of all others for developers.
        var isPlain = error is DesktopException or ValuesException or AssetException or IOException or UnauthorizedAccessException;
        var message = isPlain ? error.Message : $"Something in the game has failed: {error.Message}";
        Console.Error.WriteLine(message);
        if (journal?.Keep(error) == true)
            Console.Error.WriteLine($"Where it happened stands in {journal.File}.");
        var isWindowPossible = error is not (DesktopException or ValuesException { Fault: ValuesFault.Foreign });
        if (!isWindowPossible)
            WindowsCalls.Tell(message);
        if (options is not { HasPlayer: true } || !isWindowPossible)
            return;
        try
        {
            Show(error, options, values);
        }
        catch (Exception again)
        {
            Console.Error.WriteLine($"Nor can a window tell it: {again.Message}");
            WindowsCalls.Tell(message);
        }
    }

    private static void Show(Exception error, Options options, IValueStore? values)
    {
        using var window = new DesktopWindow("Korrin", options.Width, options.Height);
        var renderer = new DesktopRenderer(window);
        using var engine = new EngineHost(
            new()
            {
                Screen = window,
                Renderer = renderer,
                Input = new DesktopInput(window),
                Files = new FolderFiles(Options.Assets),
                Values = values is null ? null : new Glance(values),
            }
        );
        StartFailure.Show(error);
        engine.Run();
    }

    /// Reads the player's settings for the language, without writing anything.
    private sealed class Glance(IValueStore values) : IValueStore
    {
        public string? Read(string key)
        {
            try
            {
                return values.Read(key);
            }
            catch (IOException)
            {
                return null;
            }
        }

        public void Write(string key, string? value) { }

        public void Clear() { }
    }
}
