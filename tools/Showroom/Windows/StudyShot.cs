using Art.Cast;
using Art.City;
using Engine.Desktop;
using Korrin.Infrastructure;
using Korrin.Scenarios;
using Korrin.UI;
using Korrin.Visuals;

namespace Korrin.Showroom;

/// A design study of a window or a part of the HUD, filled by hand over the running game, in each requested language.
internal static class StudyShot
{
    /// Updates until all animations of appearing are over.
    private const int Updates = 50;

    public static void Save(EngineHost engine, DesktopRenderer renderer, ScriptedInput player, Options options)
    {
        Film.Begin(engine, player, options with { Language = null });
        for (var time = 0f; time < (options.Time ?? 1); time += Clock.RealDelta)
            engine.Update();
        foreach (var name in options.Study.Split(','))
        {
            var study = Studies.All.GetValueOrDefault(name) ?? throw new UnknownNameException("study", name, Studies.All.Keys);
            foreach (var language in (options.Language ?? "en").Split(','))
            {
                Texts.Language = language;
                var set = new StudySet(engine);
                study(set);
                set.Settle(Updates);
                if (options.Quality is { } quality)
                    Graphics.Quality = quality; // set again, because the game has chosen its own
                engine.Draw();
                var file = Path.ChangeExtension(options.Picture!, $"{name}.{language}.png");
                renderer.SavePicture(file);
                Console.WriteLine($"{file}: {renderer.DrawCalls} draw calls, {renderer.Triangles / 1000} thousand triangles");
                set.Strike();
                engine.Update();
            }
        }
    }
}

/// A place in the city with a figure on it, a camera in front of it, and a window in front of the camera.
internal sealed class StudySet(EngineHost engine)
{
    private const int MostPaintings = 600;

    private readonly SceneObject _props = new("Study");
    private readonly List<SceneObject> _windows = [];
    private readonly List<Figure> _figures = [];
    private readonly UIInstaller _ui = Scenes.Find<UIInstaller>()!;
    private Place _ground = Place.Origin;
    private IDisposable? _ink;
    private Action? _undo;

    public SceneObject Window => _windows[^1];

    /// Sets the place. Figures and camera are then placed in its frame: metres to the right, up and ahead.
    public void At(string place, float turn = 0)
    {
        var spot = Spots.Get(place);
        _ground = new(spot.Position, Quaternion.About(Vector3.Up, spot.Heading + turn));
        if (Scenes.Services.Get<IPlayerProvider>().Unit is { } hero)
            hero.Body.Transform.Position = _ground.Position - _ground.Rotation * Vector3.Forward * 14 + Vector3.Up;
    }

    public void Light(Mood mood) =>
        Scenes
            .Services.Get<ISignalBus>()
            .Fire(
                new SetAndStopTimeSignal(
                    Clock.UtcNow.Date.AddHours(
                        mood == Mood.Dusk ? 19.2
                        : mood == Mood.Dark ? 22
                        : 14
                    )
                )
            );

    public void Ink(string color) => _ink = Accent.Lend(Color.Hex(color));

    public Figure Put(string costume, string clip, float time, Vector3 at, float heading)
    {
        var look = Stage.CostumeNamed(costume);
        var figure = Stage.AddFigure(
            look,
            _ground.Position + _ground.Rotation * at,
            0,
            CastClips.Of(look.Manner).Find(clip) ?? throw new DesktopException($"There is no clip '{clip}'."),
            time
        );
        figure.Transform.Rotation = _ground.Rotation * Quaternion.About(Vector3.Up, heading);
        _figures.Add(figure);
        return figure;
    }

    public void Look(Vector3 eye, Vector3 target, float degrees, float far = 9000)
    {
        DarkenOthers();
        var camera = new SceneObject("Watcher", _props.Transform);
        camera.Transform.Place = Place.Facing(_ground.Position + _ground.Rotation * eye, _ground.Rotation * (target - eye));
        camera.Add(
            new SceneCamera
            {
                Order = 5,
                FieldOfView = degrees,
                Near = 0.2f,
                Far = far,
            }
        );
    }

    /// Darkens the pictures of all other cameras behind this one.
    public void DarkenOthers()
    {
        foreach (var other in Scenes.FindAll<SceneCamera>().Where(other => other.IsOn && other.SceneObject.Name != "Watcher"))
        {
            other.IsOn = false;
            Afterwards(() => other.IsOn = true);
        }
    }

    public Vector3 Point(Vector3 at) => _ground.Position + _ground.Rotation * at;

    /// Hides the game's own windows, unless the study shows a part of them.
    public void HideGame() => _ui.ScreensParent.IsActive = _ui.PopupsParent.IsActive = _ui.NotificationsParent.IsActive = false;

    /// Adds an action that runs after the picture was taken, to undo changes.
    public void Afterwards(Action undo) => _undo += undo;

    public SceneObject Open(string template)
    {
        var window = Assets.Load<SceneObject>(template).Copy(_ui.Transform, Scenes.Services);
        window.IsActive = true;
        _windows.Add(window);
        return window;
    }

    /// Adds a copy of a part of a window. May be called several times.
    public SceneObject Add(string template, SceneObject window, string parent)
    {
        var part = Assets
            .Load<SceneObject>(template)
            .Copy(window.Transform.FindChild(parent) ?? throw new DesktopException($"{window.Name} has no '{parent}'."), Scenes.Services);
        part.IsActive = true;
        return part;
    }

    public void Run(int updates, Action? each = null)
    {
        for (var i = 0; i < updates; i++)
        {
            engine.Update();
            each?.Invoke();
        }
    }

    public void WaitForFigures() => Stage.WaitFor(engine, _figures);

    /// The number of updates between filling and the picture, for example during a fight. Null also waits for portraits.
    public int? Moment { get; set; }

    public void Settle(int updates)
    {
        WaitForFigures();
        Run(Moment ?? updates);
        // Waits for portraits, which are painted on other threads.
        for (
            var i = 0;
            Moment is null && i < MostPaintings && Scenes.FindAll<Picture>().Any(picture => picture.Sprite?.Texture.Version == 0);
            i++
        )
        {
            engine.Update();
            Thread.Sleep(10);
        }
    }

    public void Strike()
    {
        _ink?.Dispose();
        _windows.ForEach(window => window.Destroy());
        _figures.ForEach(figure => figure.SceneObject.Destroy());
        _props.Destroy();
        _undo?.Invoke();
        _ui.ScreensParent.IsActive = _ui.PopupsParent.IsActive = _ui.NotificationsParent.IsActive = true;
    }
}

internal static class StudyExtensions
{
    extension(SceneObject window)
    {
        /// The widget on a child, found by its path.
        public T On<T>(string way)
            where T : SceneComponent
        {
            var at = window.Transform.FindChild(way) ?? throw new DesktopException($"{window.Name} has no '{way}'.");
            return at.SceneObject.Get<T>();
        }

        public void Turn(string way, bool isOn) => window.On<UiBox>(way).SceneObject.IsActive = isOn;

        public void Write(string way, string termOrText, params object[] values)
        {
            var text = Texts.Find(termOrText) ?? termOrText;
            for (var i = 0; i < values.Length; i++)
                text = text.Replace($"{{{i}}}", values[i].ToString());
            window.On<Label>(way).Text = text;
        }

        public void Paint(string way, string icon, string color = "#F8F2E2", string area = "#FFB22E")
        {
            var picture = window.On<Picture>(way);
            picture.Icon = icon;
            picture.Color = Color.Hex(color);
            picture.IconArea = Color.Hex(area);
        }
    }
}
