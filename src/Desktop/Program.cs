using Engine.Desktop;
using Korrin.Desktop;
using Korrin.Infrastructure;

try
{
    var options = Options.Read(args);
    var assets = new FolderFiles(Path.Combine(AppContext.BaseDirectory, "assets"));
    // While the window opens; the city is needed last.
    _ = AssetStore.ReadAhead(assets).ContinueWith(_ => CityPicture.Prepare());

    var isForFiles = options.Screenshot is not null || options.Gallery is not null;
    using var window = new DesktopWindow("Korrin", options.Width, options.Height, isHidden: isForFiles);
    var renderer = new DesktopRenderer(window, isForFiles);
    using var sound = isForFiles ? null : new DesktopSound();
    using var engine = new EngineHost(new()
    {
        Screen = window, Renderer = renderer, Input = new DesktopInput(window), Sound = sound,
        Files = assets, Values = new FileValues(options.Data),
    });
    var journal = new Journal(engine.Log);

    if (options.Gallery is { } folder) new CityTour(engine, renderer, options).PhotographAll(folder);
    else if (options.Seconds is { } seconds) Rehearsal.Play(engine, renderer, seconds, options.Screenshot);
    else if (isForFiles) new CityTour(engine, renderer, options).Photograph();
    else
    {
        EntryPointInstaller.Begin();
        engine.Run();
    }
    return journal.Errors == 0 ? 0 : 1;
}
catch (DesktopException error)
{
    Console.Error.WriteLine(error.Message);
    return 1;
}
