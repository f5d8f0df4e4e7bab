using System.Globalization;
using Engine.Desktop;
using Korrin.Film;
using Korrin.Infrastructure;

// Plays the game by a script and keeps pictures of it: see README.md.
if (args is not [var script, var folder, ..])
{
    Console.Error.WriteLine("Film SCRIPT FOLDER [--every 0.25] [--size 640x360] [--hero Zidavo] [--at x,y,z] [--towards degrees] [--from seconds]");
    return 1;
}
var options = args.Skip(2).Chunk(2).ToDictionary(pair => pair[0], pair => pair[1]);
float[] Numbers(string name, string usual) => [.. options.GetValueOrDefault(name, usual).Split(',', 'x').Select(number => float.Parse(number, CultureInfo.InvariantCulture))];

var root = AppContext.BaseDirectory;
while (!File.Exists(Path.Combine(root, "Korrin.slnx"))) root = Path.GetDirectoryName(root) ?? throw new DirectoryNotFoundException("There is no project around this program.");
var size = Numbers("--size", "640x360");
using var window = new DesktopWindow("Film", (int)size[0], (int)size[1], isHidden: true);
var renderer = new DesktopRenderer(window, isForFiles: true);
var player = new ScriptedInput();
using var engine = new EngineHost(new()
{
    IsVirtual = true, Screen = window, Renderer = renderer, Input = player, Files = new FolderFiles(Path.Combine(root, "assets")),
});
engine.Log.Written += line =>
{
    if (line.Level >= LogLevel.Warning) Console.WriteLine($"{Clock.Now:0.00} {line.Message}");
};

var isLoggedIn = false;
EntryPointInstaller.Begin();
Scenes.Services.Get<ISignalObservable>().Subscribe<LoginCompleteSignal>(() => isLoggedIn = true);
Scenes.Services.Get<GameStateMachine>().OnFailed += error => throw error;
while (!isLoggedIn) engine.Update();
Graphics.Quality = GraphicsQuality.Low;
new Take(options).Prepare(Numbers);
for (var i = 0; i < 90; i++) engine.Update();

Directory.CreateDirectory(folder);
foreach (var old in Directory.GetFiles(folder, "*.png")) File.Delete(old);
player.Play(File.Exists(script) ? File.ReadAllText(script) : script.Replace(';', '\n'));
var (every, from) = (Numbers("--every", "0.25")[0], Numbers("--from", "0")[0]);
var start = Clock.Now;
for (var pictures = 0; !player.IsDone;)
{
    engine.Update();
    var passed = (float)(Clock.Now - start);
    if (passed < from + pictures * every) continue;
    engine.Draw();
    renderer.SavePicture(Path.Combine(folder, $"{pictures++:000}.png"));
    Take.Tell(passed);
}
return 0;
