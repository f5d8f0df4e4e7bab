using Engine.Desktop;
using Korrin.Scenarios;
using Korrin.Visuals;

namespace Korrin.Showroom;

/// One moment of the game from a chosen viewpoint: the hero stands still, and the HUD is hidden.
internal sealed class Tableau
{
    private const int MakingPause = 80; // milliseconds

    private readonly Options _options;
    private Place _place;
    private readonly VirtualCamera _camera;
    private bool _isEquipped;

    public Tableau(Options options)
    {
        _options = options;
        _camera = new SceneObject("Photographer").Add(new VirtualCamera { Priority = 100000 });
        Look(0);
        if (Art.City.Spots.All.FirstOrDefault(spot => spot.Id == options.Tour[0]) is { } known)
            Console.WriteLine(
                $"{known.Id} is at {_place.Position:0.0}, facing {_place.Rotation.ToAngles().Y:0}, {known.Stand:0.0} from its middle"
            );
    }

    private void Look(int picture)
    {
        _place = Find(_options.Tour[picture % _options.Tour.Count]);
        var shot = _options.Shots[picture % _options.Shots.Count];
        var eye = At(shot[0]);
        _camera.Transform.Place = new(eye, Quaternion.Look(At(shot[1]) - eye));
        _camera.FieldOfView = shot.Length > 2 ? shot[2][0] : 45;
        Scenes.Find<CameraRig>()?.Cut();
    }

    /// The place of a thing or spot with this name. A point has the directions of the world.
    private static Place Find(string name)
    {
        if (Scenes.FindAll<Korrin.World.StandsAt>().Find(thing => thing.SceneObject.Name == name) is { } thing)
            return thing.Transform.Place;
        if (Scenes.FindAll<Korrin.World.HangsOnWall>().Find(thing => thing.SceneObject.Name == name) is { } hung)
            return hung.Transform.Place;
        return new(Situation.Spot(name), Korrin.World.Places.Find(new(name.Split('+')[0]))?.Rotation ?? Quaternion.Identity);
    }

    /// Keeps the scene as it is, without marks and texts. Call it after each step of the game.
    public void Hold(int picture, float secondsLeft)
    {
        Look(picture);
        // The last steps wait for bodies and things, which are made in the background while game time runs faster than usual.
        if (secondsLeft < 2.5f && Array.Exists([.. Scenes.FindAll<Figure>()], figure => !figure.IsShown))
            Thread.Sleep(MakingPause);
        Scenes.Find<CameraRig>()?.Camera.InSight = null; // things in front of the hero stay whole in the picture
        foreach (var canvas in Scenes.FindAll<Canvas>())
            canvas.IsOn = false;
        if (Scenes.Services.Get<IPlayerProvider>().Unit is not { } hero)
            return;
        if (_options.Wand != "" && !_isEquipped)
        {
            _isEquipped = true;
            hero.Weapons.EquipWeapon(
                new WeaponPreset
                {
                    EquipType = WeaponEquipType.Right,
                    WeaponType = WeaponType.Range,
                    WeaponRightHand = Assets.Load<SceneObject>($"Weapons/{_options.Wand}"),
                }
            );
        }
        if (_options.Stands is [var from, ..])
        {
            var to = _options.Stands[^1];
            hero.Body.Transform.Place = new(
                Vector3.Lerp(At(from), At(to), picture > 0 ? 1 : (1 - secondsLeft).Clamped01),
                _place.Rotation * Quaternion.About(Vector3.Up, to[3])
            );
        }
        if (
            _options.Pose.Split(',') is not [var name, var time]
            || hero.Body.Transform.SceneObject.Find<Figure>(In.Children) is not { } figure
        )
            return;
        figure.Find<Animator>()?.IsOn = false;
        figure.Strike(
            CastClips.Of(figure.Costume.Manner).Find(name) ?? throw new DesktopException($"There is no clip '{name}'."),
            float.Parse(time, System.Globalization.CultureInfo.InvariantCulture)
        );
    }

    private Vector3 At(float[] spot) => _place.Position + _place.Rotation * new Vector3(spot[0], spot[1], spot[2]);
}
