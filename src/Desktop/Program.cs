using System.Runtime;
using Engine.Desktop;
using Korrin;
using Korrin.Desktop;
using Korrin.Infrastructure;

if (args.Length > 0)
    WindowsCalls.JoinTerminal();
Options? options = null;
FileValues? values = null;
Journal? journal = null;
try
{
    options = Options.Read(args);
    if (options.WantsHelp)
    {
        Console.WriteLine(Options.Help);
        return 0;
    }
    if (options.MakesSupplies)
    {
        // The driver uses few cores for compiling its shaders, so everything else is made at the same time.
        var others = Task.Run(static () =>
        {
            using var maker = new EngineHost(new() { Files = new FolderFiles(Options.Assets) });
            Supplies.Make();
        });
        if (Environment.GetEnvironmentVariable("DISPLAY") is { Length: > 0 })
            ShaderSupplies.Make();
        others.GetAwaiter().GetResult();
        return 0;
    }
    if (options.Shaders is { } shaders)
    {
        ShaderSupplies.Write(shaders);
        return 0;
    }
    if (options.IsPlayed || options.Data is not null)
    {
        if (options is { Scenario: not null, Data: null })
            TestLab.Forget(options.DataFile);
        values = new(options.DataFile) { WritesBeside = true };
        values.Open();
    }
    var notes = new CrashNotes();
    journal = new(options.DataFile + ".log", notes, options.TellsAll);
    var lab = options.Scenario is { } scenario ? new TestLab(scenario, options.DataFile + ".txt") : null;
    var assets = new FolderFiles(Options.Assets);
    // The collector works in the background, and does not stop the game for a full collection.
    GCSettings.LatencyMode = GCLatencyMode.SustainedLowLatency;
    LargePages.Ask();
    StartMemory.Reserve();
    var reading = AssetStore.ReadAhead(assets);
    var engine = new EngineHost(
        new()
        {
            OpensWindow = true,
            Files = assets,
            Values = values,
            Outside = lab is null ? new() { Crashes = notes } : new() { Crashes = notes, TestLab = lab },
        }
    );
    journal.Follow(engine.Log);
    if (options.TellsAll || lab is not null)
        engine.TellLatePictures();
    if (options.IsPlayed)
    {
        EntryPointInstaller.Prepare();
        FirstCalls.Prepare();
    }

    using var window = new DesktopWindow("Korrin", options.Width, options.Height, isHidden: options.IsForFiles);
    var renderer = new DesktopRenderer(window, options.IsForFiles, keepsPicture: options.Screenshot is not null);
    _ = reading.ContinueWith(_ => CityPicture.Prepare(!renderer.Facts.IsSoftware)); // the city's picture is needed last
    using var sound = options.IsForFiles ? null : new DesktopSound();
    using var running = engine; // the engine ends before its devices
    engine.Connect(window, renderer, lab?.Player ?? (IInputDevice)new DesktopInput(window), sound);
    Analytics.Reported += new ReportDiary(new EventFile(options.DataFile + ".events")).Write;
    foreach (var file in engine.Assets.Missing)
        engine.Log.Error($"{file} is missing. Install Korrin again.");

    lab?.Check();

    if (options.Gallery is { } folder)
        new CityTour(engine, renderer, options).PhotographAll(folder);
    else if (options.Seconds is { } seconds)
        Rehearsal.Play(engine, renderer, seconds, options.Screenshot, options.HasPanel);
    else if (options.IsForFiles)
        new CityTour(engine, renderer, options).Photograph();
    else
    {
        EntryPointInstaller.Begin(options.HasPanel, options.Ads);
        engine.Run();
        if (options.Screenshot is { } picture)
            renderer.SavePicture(picture);
    }
    return journal.Errors == 0 ? 0 : 1;
}
catch (Exception error)
{
    Fault.Tell(error, options, values, journal);
    return 1;
}
finally
{
    values?.Dispose();
}
