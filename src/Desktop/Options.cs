using System.Globalization;
using Engine.Desktop;

namespace Korrin.Desktop;

/// What was asked for on the command line.
internal sealed record Options
{
    /// Draws one picture into this file and ends.
    public string? Screenshot { get; init; }
    /// Draws every sight into this folder and ends.
    public string? Gallery { get; init; }
    /// Plays the game for so long and ends, with a picture of the last moment if one was asked for.
    public float? Seconds { get; init; }
    /// A name of a sight, such as "street".
    public string At { get; init; } = "street";
    /// "day", "dusk" or "night"; the sight's own when left out.
    public string? Time { get; init; }
    public int Width { get; init; } = 1280;
    public int Height { get; init; } = 720;
    /// "lowest" to "best"; what fits this computer when left out, and the best for files.
    public string? Quality { get; init; }

    /// The file that holds the saved game and the settings.
    public string Data { get; init; } =
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "Korrin", "player.json");

    public static Options Read(string[] args)
    {
        var options = new Options();
        for (var i = 0; i < args.Length; i++)
        {
            var value = i + 1 < args.Length ? args[i + 1] : throw new DesktopException($"{args[i]} needs a value.");
            options = args[i++] switch
            {
                "--screenshot" => options with { Screenshot = value },
                "--gallery" => options with { Gallery = value },
                "--at" => options with { At = value },
                "--time" => options with { Time = value },
                "--quality" => options with { Quality = value },
                "--seconds" => options with { Seconds = float.TryParse(value, CultureInfo.InvariantCulture, out var seconds) && seconds > 0 ? seconds : throw new DesktopException($"'{value}' are no seconds.") },
                "--data" => options with { Data = value },
                "--size" => Size(value) is var (width, height) ? options with { Width = width, Height = height } : options,
                var other => throw new DesktopException($"{other} is unknown. There are --screenshot, --gallery, --at, --time, --size, --quality, --seconds and --data."),
            };
        }
        return options;
    }

    private static (int Width, int Height) Size(string text)
    {
        if (text.Split('x') is [var width, var height] && int.TryParse(width, CultureInfo.InvariantCulture, out var w) && int.TryParse(height, CultureInfo.InvariantCulture, out var h) && w is >= 64 and <= 8192 && h is >= 64 and <= 8192) return (w, h);
        throw new DesktopException($"'{text}' is no size: it should look like 1280x720.");
    }
}
