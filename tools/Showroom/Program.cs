using Engine.Desktop;
using Korrin.Scenarios;
using Korrin.Showroom;

try
{
    if (args is [] or ["--help"])
    {
        Console.WriteLine(Options.Help);
        return 0;
    }
    var options = Options.Read(args);
    if (options.Listen is not null)
    {
        var recorder = new SoundRecorder();
        var script = new ScriptedInput();
        using var heard = new EngineHost(
            new()
            {
                Sound = recorder,
                Input = script,
                Files = new FolderFiles(options.Assets),
                IsVirtual = true,
            }
        );
        Recording.Save(heard, recorder, script, options);
        return 0;
    }
    if (options is { Effort: { } work, Play: not null })
    {
        var script = new ScriptedInput();
        using var worked = new EngineHost(
            new()
            {
                Renderer = options.IsSteady ? null : new BlindRenderer(),
                Input = script,
                Files = new FolderFiles(options.Assets),
                IsVirtual = true,
            }
        );
        Effort.Measure(worked, script, options, work);
        return 0;
    }
    System.Runtime.GCSettings.LatencyMode = System.Runtime.GCLatencyMode.SustainedLowLatency; // the same as in the game
    LargePages.Ask();
    using var window = new DesktopWindow(
        "Showroom",
        options.Width,
        options.Height,
        isHidden: options.Picture is not null || options.Survey is not null
    );
    var renderer = new DesktopRenderer(window, isForFiles: options.Picture is not null)
    {
        WorldShare = options.Share ?? (options.IsSteady ? 0.5f : null),
    };
    var player = options.Play is null ? null : new ScriptedInput();
    using var values = options.Data is null ? null : new FileValues(options.Data);
    values?.Open();
    using var engine = new EngineHost(
        new()
        {
            Values = values,
            StartsAt = SavedClock.Read(values),
            Screen = window,
            Renderer = renderer,
            Input = player ?? (IInputDevice)new DesktopInput(window),
            Files = new FolderFiles(options.Assets),
            IsVirtual = options.Picture is not null || options.Survey is not null || options.IsSteady,
        }
    );
    Graphics.Air.Mood = Mood.Day with { SunAzimuth = 212, SunHeight = 42 };
    if (options.Quality is not null || options.Picture is not null)
        Graphics.Quality = options.Quality ?? GraphicsQuality.Best;
    if (options is { Survey: not null, Way.Count: > 1 })
        CitySurvey.Save(engine, renderer, options);
    else if (player is not null && options is { Picture: not null, IsSeated: true })
        new Seat(engine, renderer, player, options, values).Take();
    else if (player is not null && options is { Picture: not null, Talks: not "" })
        new Talks(engine, renderer, player, options).Save();
    else if (player is not null && options is { Picture: not null, Moments.Count: > 0 })
        Moments.Save(engine, renderer, player, options);
    else if (player is not null && options is { Picture: not null, Study: not "" })
        StudyShot.Save(engine, renderer, player, options);
    else if (player is not null && options is { Picture: not null, Window: not "" })
        Album.Save(engine, renderer, player, options);
    else if (player is not null && options.Picture is not null)
        Film.Save(engine, renderer, player, options);
    else if (player is not null && options is { Pace: { } length, IsSteady: true })
        Pace.Compare(engine, renderer, player, options, length);
    else if (player is not null && options.Pace is { } seconds)
        Pace.Measure(engine, renderer, player, options, seconds);
    else if (options.Picture is null)
        FigureView.Open(engine, options);
    else if (options.Hits.Count > 0)
        HitShot.Save(engine, renderer, options);
    else if (options.IsOnCourse)
        CourseShot.Save(engine, renderer, options);
    else if (options.Buttons.Count > 0)
        SparringShot.Save(engine, renderer, options);
    else if (options.IsHud)
        HudShot.Save(engine, renderer, options);
    else if (options.Window != "")
        WindowShot.Save(engine, renderer, options);
    else if (options.Effects.Count > 0 && options.Place != "")
        FightShot.Save(engine, renderer, options);
    else if (options.Effects.Count > 0)
        EffectSheet.Save(engine, renderer, options);
    else if (options.Way.Count > 0)
        CityFlight.Save(engine, renderer, options);
    else if (options.Place != "")
        CityShot.Save(engine, renderer, options);
    else
        FigureSheet.Save(engine, renderer, options);
    return 0;
}
catch (Exception error) when (error is DesktopException or AssetException or UnknownNameException)
{
    Console.Error.WriteLine(error.Message);
    return 1;
}
