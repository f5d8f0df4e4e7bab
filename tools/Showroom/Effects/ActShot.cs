using Art.Cast;
using Art.City;
using Engine.Desktop;

namespace Korrin.Showroom;

/// Attacks as they should look, in the city, moment by moment.
internal static class ActShot
{
    private const float Fading = 1;

    public static void Save(EngineHost engine, DesktopRenderer renderer, Options options)
    {
        MadeAssets.AddTo(Assets);
        new SceneObject("City").Add(new SceneryRenderer { Scenery = CityModel.Build().ToScenery() });
        var services = Scenes.Services;
        services.BindVisuals();
        services.Bind(new MockCameraManager()).UnderInterfaces();
        services.Bind(new FightShot.SilentSounds()).UnderInterfaces();
        services.Start();
        var camera = new SceneObject("Camera").Add(new SceneCamera { Near = 0.2f, Far = 9000 });
        foreach (var name in options.Acts) Play(engine, renderer, camera, Acts.Named(name), Path.ChangeExtension(options.Picture!, $"{name}.png"));
    }

    private static void Play(EngineHost engine, DesktopRenderer renderer, SceneCamera camera, Act act, string file)
    {
        var spot = Spots.Get(act.Place);
        Graphics.Air.Mood = act.Mood;
        var stage = new SceneObject("Stage").Transform;
        stage.Place = new(spot.Position, Quaternion.About(Vector3.Up, spot.Heading + act.Turn));
        stage.Position = stage.ToWorld(act.Middle);
        camera.FieldOfView = act.FieldOfView;
        camera.Transform.Place = Place.Facing(stage.ToWorld(act.Eye), stage.DirectionToWorld(act.LooksAt - act.Eye));
        var players = act.Roles.Select(role => new ShownRole(role, stage)).ToList();
        var props = act.Cues.Select(cue => new ShownEffect(cue, stage, camera.Transform)).ToList();
        var crowd = act.Onlookers.Select(onlooker => new ShownOnlooker(onlooker, stage)).ToList();
        foreach (var prop in props) prop.Prepare();
        Stage.WaitFor(engine, [.. Scenes.FindAll<Figure>()]);
        foreach (var prop in props) prop.Rest();
        for (var i = 0; i < 60; i++) engine.Update();

        var shown = 0;
        for (var time = 0f; shown < act.Moments.Count; time += Clock.Delta)
        {
            players.ForEach(player => player.Update(time));
            props.ForEach(prop => prop.Update(time));
            crowd.ForEach(watcher => watcher.Update(time));
            engine.Update();
            if (time < act.Moments[shown]) continue;
            engine.Draw();
            renderer.SavePicture(Path.ChangeExtension(file, $"{shown++:00}.png"));
        }
        Console.WriteLine($"{file}: {renderer.DrawCalls} draw calls, {renderer.Triangles / 1000} thousand triangles");
        stage.SceneObject.DestroyNow();
    }

    private sealed class ShownRole
    {
        private readonly Role _role;
        private readonly Transform _root;
        private readonly IUnitAnimator _skin;
        private readonly Queue<(float At, string Trigger, int Index)> _deeds;

        public ShownRole(Role role, Transform stage)
        {
            (_role, _deeds) = (role, new(role.Does));
            _root = new SceneObject(role.Who, stage).Transform;
            _root.LocalPlace = new(role.At, Quaternion.About(Vector3.Up, role.Heading));
            _skin = Scenes.Services.Get<IUnitAnimatorFactory>().CreateUnitAnimator(Assets.Load<Korrin.Units.Animation.Skin>(Showroom.Stage.CostumeNamed(role.Who).Path), _root, null);
            _skin.SetStyles(new(0, 0, 1, UnitAnimationStyleType.Battle), false);
            _skin.Driver.CullingMode = AnimatorCulling.Nothing;
            if (role.Holds != "") ((SceneComponent)_skin).Get<Figure>().Hold(Showroom.Stage.CostumeNamed(role.Holds), Side.Left);
        }

        public void Update(float time)
        {
            _root.LocalScale = time >= _role.AppearsAt && time < _role.GoneAt ? Vector3.One : new(0.001f);
            while (_deeds.TryPeek(out var deed) && deed.At <= time)
            {
                _deeds.Dequeue();
                _skin.SetTrigger(deed.Trigger, deed.Index);
            }
            var at = _role.At;
            foreach (var leg in _role.Ways)
            {
                if (time < leg.From) break;
                var share = float.Share(leg.From, leg.Until, time);
                at = Vector3.Lerp(at, leg.To, share) + Vector3.Up * (leg.Bow * 4 * share * (1 - share));
            }
            _root.LocalPosition = at;
            if (_role.CrumblesFor <= 0) return;
            var crumbled = float.Share(_role.GoneAt - _role.CrumblesFor, _role.GoneAt, time);
            foreach (var renderer in _skin.ActiveRenderers) renderer.Overrides.Set("Dissolve", crumbled);
        }
    }

    private sealed class ShownOnlooker
    {
        private readonly Figure _figure;
        private readonly AnimationClip _clip;
        private readonly float _start;

        public ShownOnlooker(Onlooker onlooker, Transform stage)
        {
            var costume = Showroom.Stage.CostumeNamed(onlooker.Who);
            var body = new SceneObject(onlooker.Who, stage);
            body.Transform.LocalPlace = new(onlooker.At, Quaternion.About(Vector3.Up, onlooker.Heading));
            _clip = CastClips.Of(costume.Manner).Find(onlooker.Clip)!;
            _start = MathF.Abs(onlooker.At.X);
            _figure = body.Add(new Figure { Costume = costume });
        }

        public void Update(float time) => _figure.Strike(_clip, (time + _start) % _clip.Length);
    }

    private sealed class ShownEffect(ActEffect cue, Transform stage, Transform camera)
    {
        private SceneObject? _effect;
        private bool _isFading;

        private bool Flies => cue.To is not null;

        /// Figures are made before the first picture.
        public void Prepare() => _effect = Make();

        public void Rest()
        {
            _effect?.DestroyNow();
            _effect = null;
        }

        public void Update(float time)
        {
            if (time < cue.At) return;
            var share = (time - cue.At) / cue.Seconds;
            if (_effect is null && share < 1) _effect = Make();
            if (_effect is null || !_effect.IsAlive) return;
            if (cue.To is { } to) _effect.Transform.LocalPosition = Vector3.Lerp(cue.From, to, MathF.Min(1, share)) + Vector3.Up * (cue.Bow * 4 * share * (1 - share));
            if (share < 1 || _isFading) return;
            _isFading = true;
            foreach (var particles in _effect.Transform.FindAll<ParticleEffect>(In.AllChildren)) particles.Stop(false);
            foreach (var renderer in _effect.Transform.FindAll<Renderer>(In.AllChildren))
                if (renderer is not ParticleEffect) renderer.SceneObject.IsActive = false;
            _effect.Destroy(Fading);
        }

        private SceneObject Make()
        {
            var turn = cue.FacesCamera ? camera.Rotation : stage.Rotation * Quaternion.About(Vector3.Up, cue.Heading);
            var effect = Assets.Load<SceneObject>($"Effects/{cue.Effect}").Copy(new Place(stage.ToWorld(cue.From), turn), stage);
            effect.Transform.LocalScale = Vector3.One * cue.Size;
            effect.IsActive = true; // what has a pool sleeps there
            return effect;
        }
    }
}
