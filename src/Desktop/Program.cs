using Engine.Desktop;
using Korrin.Desktop;
using Korrin.Infrastructure;

try
{
    var options = Options.Read(args);
    CityPicture.Prepare(); // grows while the window opens
    var isForFiles = options.Screenshot is not null;
    using var window = new DesktopWindow("Korrin", options.Width, options.Height, isHidden: isForFiles);
    var renderer = new DesktopRenderer(window, isForFiles);
    using var sound = isForFiles ? null : new DesktopSound();
    using var engine = new EngineHost(new()
    {
        Screen = window, Renderer = renderer, Input = new DesktopInput(window), Sound = sound,
        Files = new FolderFiles(Path.Combine(AppContext.BaseDirectory, "assets")), Values = new FileValues(options.Data),
    });
    var journal = new Journal(engine.Log);

    if (isForFiles && options.Seconds is null) CityTour.Start(options);
    else EntryPointInstaller.Begin();

    if (options.Seconds is null && !isForFiles) engine.Run();
    else Play(engine, options.Seconds ?? 1); // after a second, effects are under way
    if (isForFiles) Screenshot.Take(engine, renderer, options.Screenshot!);
    return journal.Errors == 0 ? 0 : 1;
}
catch (DesktopException error)
{
    Console.Error.WriteLine(error.Message);
    return 1;
}

static void Play(EngineHost engine, float seconds)
{
    while (Clock.RealNow < seconds)
    {
        engine.Update();
        if (Clock.Frame % 30 == 0) engine.Draw();
    }
}
