using System.Globalization;
using Engine.Desktop;

namespace Korrin.Desktop;

/// The options from the command line.
internal sealed record Options
{
    public const string Help = """
        Korrin, a game in an open comic city. Without anything else it is played.

          --data FILE         keep the saved game and the settings in this file
          --size 1280x720     the window, or the picture
          --quality NAME      of the picture of a sight: lowest, low, usual, high or best
          --seconds NUMBER    play for so long and end
          --scenario NAME     have the game play by itself, from a new game unless there is --data, and write down how it went
          --screenshot FILE   draw one picture into this file and end; with --seconds or --scenario, of the last moment
          --gallery FOLDER    draw every sight into this folder and end
          --at SIGHT          what the picture shows, such as street
          --time day          day, dusk or night
          --log               tell on the terminal all that goes into the log file, not errors alone, and what late pictures were busy with
          --panel             give developers their panel: F1
          --ads NotReady      what becomes of every free thing: Success, NotReady, NoInternet, NotDisplayed …
          --supplies          make city, letters, bodies, sounds and shaders beside the program, so that no first game has to, and end
          --shaders FOLDER    write all shaders into this folder as the driver gets them, for glslangValidator, and end
          --help              say this
        """;

    public static string Assets { get; } = Path.Combine(AppContext.BaseDirectory, "assets");

    public bool WantsHelp { get; init; }
    public bool TellsAll { get; init; }
    public bool HasPanel { get; init; }
    public ShowAdResult? Ads { get; init; }
    public bool MakesSupplies { get; init; }
    public string? Shaders { get; init; }
    public string? Screenshot { get; init; }
    public string? Gallery { get; init; }
    public float? Seconds { get; init; }
    public string? Scenario { get; init; }
    public string At { get; init; } = "street";

    /// The hour of the picture; by default the view's own.
    public string? Time { get; init; }
    public int Width { get; init; } = 1280;
    public int Height { get; init; } = 720;

    /// The quality of a sight's picture; null for the best. The game itself chooses what fits the computer.
    public GraphicsQuality? Quality { get; init; }

    /// The folder of the saved game; by default the player's own.
    public string? Data { get; init; }

    /// The file that holds the saved game and the settings.
    public string DataFile =>
        Data
        ?? Path.Combine(
            Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
            "Korrin",
            $"{Scenario ?? "player"}.json"
        );

    public bool IsForFiles => (Screenshot is not null || Gallery is not null) && Scenario is null;

    /// Whether the game itself runs. Pictures of views don't need it.
    public bool IsPlayed => !MakesSupplies && Shaders is null && (!IsForFiles || Seconds is not null);

    /// Whether there is a player, who must see errors in a window.
    public bool HasPlayer => IsPlayed && Seconds is null && Scenario is null;

    public static Options Read(string[] args)
    {
        var options = new Options();
        for (var i = 0; i < args.Length; i++)
        {
            if (args[i] is "--help" or "-h" or "-?")
                return new() { WantsHelp = true };
            if (args[i] is "--panel" or "--supplies" or "--log")
            {
                options = args[i] switch
                {
                    "--panel" => options with { HasPanel = true },
                    "--log" => options with { TellsAll = true },
                    _ => options with { MakesSupplies = true },
                };
                continue;
            }
            if (!Help.Contains($"  {args[i]} ", StringComparison.Ordinal))
                throw new DesktopException($"'{args[i]}' is unknown.\n\n{Help}");
            var value = i + 1 < args.Length ? args[i + 1] : throw new DesktopException($"{args[i]} needs a value.\n\n{Help}");
            options = args[i++] switch
            {
                "--screenshot" => options with { Screenshot = value },
                "--shaders" => options with { Shaders = value },
                "--gallery" => options with { Gallery = value },
                "--at" => options with { At = value },
                "--time" => options with
                {
                    Time = value is "day" or "dusk" or "night"
                        ? value
                        : throw new DesktopException($"'{value}' is no time: there are day, dusk and night."),
                },
                "--quality" => options with
                {
                    Quality =
                        GraphicsQuality.Named(value)
                        ?? throw new DesktopException($"'{value}' is no quality: there are {string.Join(", ", GraphicsQuality.Names)}."),
                },
                "--seconds" => options with
                {
                    Seconds =
                        float.TryParse(value, CultureInfo.InvariantCulture, out var seconds) && seconds > 0
                            ? seconds
                            : throw new DesktopException($"'{value}' are no seconds."),
                },
                "--scenario" => options with
                {
                    Scenario = value.All(char.IsLetter) ? value : throw new DesktopException($"'{value}' is no name of a scenario."),
                },
                "--ads" => options with
                {
                    Ads = Enum.TryParse<ShowAdResult>(value, out var answer)
                        ? answer
                        : throw new DesktopException($"'{value}' is none of {string.Join(", ", Enum.GetNames<ShowAdResult>())}."),
                },
                "--data" => options with { Data = value },
                _ => Size(value) is var (width, height) ? options with { Width = width, Height = height } : options,
            };
        }
        return options;
    }

    private static (int Width, int Height) Size(string text)
    {
        if (
            text.Split('x') is [var width, var height]
            && int.TryParse(width, CultureInfo.InvariantCulture, out var w)
            && int.TryParse(height, CultureInfo.InvariantCulture, out var h)
            && w is >= 64 and <= 8192
            && h is >= 64 and <= 8192
        )
            return (w, h);
        throw new DesktopException($"'{text}' is no size: it should look like 1280x720.");
    }
}
