using Art.Cast;
using Engine.Desktop;
using Korrin.Visuals;

namespace Korrin.Desktop;

/// Draws the city from named places.
internal sealed class CityTour(EngineHost engine, DesktopRenderer renderer, Options options)
{
    private const float SettleSeconds = 1.6f;
    private const float LongestDressing = 60; // seconds to wait for the figures' bodies
    private const int Drawings = 4;

    /// Metres. A figure within this distance of the ground is placed on it.
    private const float Step = 0.6f;

    /// Bytes a pixel of a picture file. A smaller file means that the picture is almost empty.
    private const float EmptyBelow = 0.1f;

    private readonly SceneCamera _camera = new SceneObject("Camera").Add(new SceneCamera { Near = 0.4f, Far = 9000 });

    /// Draws one picture into the requested file.
    public void Photograph()
    {
        var sight = Sight.Named(options.At);
        Graphics.Quality = options.Quality ?? GraphicsQuality.Best;
        Build();
        Take(sight, options.Screenshot!);
    }

    /// Draws every view into a folder, and fails if one is empty.
    public void PhotographAll(string folder)
    {
        Directory.CreateDirectory(folder);
        Build();
        foreach (var sight in Sight.All)
        {
            var file = Path.Combine(folder, sight.Name + ".png");
            Take(sight, file);
            if (new FileInfo(file).Length < EmptyBelow * options.Width * options.Height)
                throw new DesktopException($"There is nothing to see in {file}.");
        }
    }

    private static void Build()
    {
        CityPicture.Prepare().Wait();
        var city = new SceneObject("City");
        city.Add(new CityScene());
        city.Add(new CityPicture());
        city.Add(new CityTraffic { LightOnRoad = Assets.Load<Material>("World/LightOnRoad") });
        city.Add(new CityCrowd { Clearance = 6 });
    }

    private void Take(Sight sight, string file)
    {
        Graphics.Air.Mood = options.Time switch
        {
            null => sight.Mood,
            "day" => Mood.Day,
            "dusk" => Mood.Dusk,
            _ => Mood.Dark,
        };
        _camera.Transform.Place = Place.Facing(sight.Eye, sight.Target - sight.Eye);
        _camera.FieldOfView = sight.FieldOfView;
        _camera.Rise = sight.Rise;
        Graphics.Air.Vessel = sight.Vessel;
        var extras = new SceneObject("Extras");
        if (sight.HasStorm)
            extras.Add(new StandingStorm());
        if (sight.Ferry is var (place, heading))
        {
            var ferry = new SceneryMover { Thing = "Ferry", Size = 1.2f };
            ferry.MoveTo(place, heading);
            ferry.MoveTo(place, heading);
            extras.Add(new SceneryMovers { All = [ferry] });
        }
        foreach (var lamp in sight.Lamps)
            new SceneObject("Lamp", extras.Transform) { Transform = { Position = lamp.At } }.Add(
                new Light
                {
                    Color = lamp.Color,
                    Intensity = lamp.Strength,
                    Range = lamp.Reach,
                }
            );
        var cast = sight.Cast.Select(Enter).ToList();
        for (var until = Clock.RealNow + LongestDressing; Clock.RealNow < until && !cast.TrueForAll(figure => figure.IsShown); )
        {
            engine.Update();
            Thread.Sleep(2);
        }
        for (var until = Clock.RealNow + SettleSeconds; Clock.RealNow < until; )
            engine.Update(); // effects need some updates to be under way
        var calls = 0;
        var triangles = 0;
        for (var i = 0; i < Drawings; i++)
        {
            engine.Draw();
            // The first picture is not measured, because it also uploads meshes to the card.
            if (i > 0)
            {
                calls = Math.Max(calls, renderer.DrawCalls);
                triangles = Math.Max(triangles, renderer.Triangles);
            }
        }
        renderer.SavePicture(file);
        cast.ForEach(figure => figure.SceneObject.Destroy());
        extras.Destroy();
        Console.WriteLine($"{file}: {calls} draw calls, {triangles / 1000} thousand triangles");
    }

    private Figure Enter(Actor actor)
    {
        var eye = _camera.Transform.Position;
        var ahead = _camera.Transform.Forward.Flat.Normalized;
        Vector3 At(float aside, float height, float far) => (eye + ahead * far + ahead.Turned(90) * aside) with { Y = height };
        var costume =
            Assets.All<Costume>().FirstOrDefault(costume => costume.Path.EndsWith("/" + actor.Who, StringComparison.Ordinal))
            ?? throw new DesktopException($"Nobody is called '{actor.Who}'.");
        var body = new SceneObject(actor.Who);
        var at = At(actor.Aside, actor.Height, actor.Ahead);
        // An actor without a height is placed on the ground.
        var (above, below) = float.IsNaN(at.Y) ? (4, 20) : (Step, 2 * Step);
        if (float.IsNaN(at.Y))
            at.Y = eye.Y;
        if (Physics.Cast(new Ray(at + Vector3.Up * above, Vector3.Down), below, Layers.All, out var ground))
            at = ground.Point;
        body.Transform.Place = Place.Facing(at, ahead.Turned(actor.Turn));
        var figure = body.Add(new Figure { Costume = costume });
        if (CastClips.Of(costume.Manner).Find(actor.Clip) is not { } clip)
            throw new DesktopException($"{actor.Who} has no clip '{actor.Clip}'.");
        figure.Strike(clip, actor.Time);
        if (actor.Thread is { } end)
        {
            var thread = new SceneObject("Thread", body.Transform).Add(
                new Ribbon
                {
                    Materials = [Assets.Load<Material>("Effects/Materials/Thread")],
                    Width = 0.05f,
                    Colors = new Gradient(new GradientKey(0, Color.Hex("#FFB12B"))),
                }
            );
            thread.SetPoints([figure.Bone(Bone.RightHand)!.Position, At(end.X, end.Y, end.Z)]);
        }
        return figure;
    }
}
