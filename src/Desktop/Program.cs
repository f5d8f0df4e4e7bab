using Engine.Desktop;
using Korrin.Desktop;

try
{
    var options = Options.Read(args);
    var city = Task.Run(CityTour.Build); // grows while the window opens
    using var window = new DesktopWindow("Korrin", options.Width, options.Height, isHidden: options.Screenshot is not null);
    var renderer = new DesktopRenderer(window, isForFiles: options.Screenshot is not null);
    using var sound = options.Screenshot is null ? new DesktopSound() : null;
    using var engine = new EngineHost(new() { Screen = window, Renderer = renderer, Input = new DesktopInput(window), Sound = sound });
    CityTour.Start(options, city);
    if (options.Screenshot is null) engine.Run();
    else Screenshot.Take(engine, renderer, options.Screenshot);
    return 0;
}
catch (DesktopException error)
{
    Console.Error.WriteLine(error.Message);
    return 1;
}
