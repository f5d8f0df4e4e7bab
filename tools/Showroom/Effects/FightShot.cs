using Art.City;
using Engine.Desktop;

namespace Korrin.Showroom;

/// The first figure attacks the others in the city, with the game's real figures and effects.
internal static class FightShot
{
    private const float Gap = 1.5f;

    public static void Save(EngineHost engine, DesktopRenderer renderer, Options options)
    {
        MadeAssets.AddTo(Assets);
        Graphics.Air.Mood = options.Hour switch
        {
            "dusk" => Mood.Dusk,
            "night" => Mood.Dark,
            _ => Mood.Day,
        };
        new SceneObject("City").Add(new SceneryRenderer { Scenery = CityModel.Build().ToScenery() });
        var services = Scenes.Services;
        services.BindVisuals();
        services.Bind(new MockCameraManager()).UnderInterfaces();
        services.Bind(new SilentSounds()).UnderInterfaces();
        services.Start();

        var spot = Stage.SpotNamed(options.Place);
        var turn = Quaternion.About(Vector3.Up, spot.Heading);
        var skins = options
            .Figures.Select(
                (name, i) =>
                    Wear(name, spot.Position + turn * new Vector3((i - 0.5f) * Gap, 0, i % 2 * 0.3f), spot.Heading + (i == 0 ? 80 : -80))
            )
            .ToList();
        var camera = new SceneObject("Camera");
        camera.Transform.Place = new(spot.Position + turn * new Vector3(0.4f, 1.7f, -options.Distance), turn);
        camera.Add(
            new SceneCamera
            {
                FieldOfView = 40,
                Near = 0.2f,
                Far = 9000,
            }
        );
        Stage.WaitFor(engine, [.. skins.Select(skin => ((SceneComponent)skin).Get<Figure>())]);
        for (var i = 0; i < 90; i++)
            engine.Update();

        var hero = skins[0];
        hero.SetTrigger(options.Clips[0], (int)options.View % 90);
        var web = services.Get<IWebSpawner>().Spawn();
        web.Shoot(hero.Bones.GetBone(HumanBone.LeftHand), hero.SkinTransform!.Position + turn * new Vector3(-4, 9, 6));
        for (var i = 0; i < 20; i++)
            engine.Update();
        for (var i = 0; i < options.Effects.Count; i++)
            skins[Math.Min(i + 1, skins.Count - 1)].Effects.ShowHitEffect(new EffectId(options.Effects[i]));
        for (var passed = 0f; passed < (options.Time ?? 0.1f); passed += 1 / 60f)
            engine.Update();
        engine.Draw();
        renderer.SavePicture(options.Picture!);
    }

    private static IUnitAnimator Wear(string name, Vector3 at, float heading)
    {
        var root = new SceneObject(name);
        root.Transform.Place = new(at, Quaternion.About(Vector3.Up, heading));
        var skin = Scenes
            .Services.Get<IUnitAnimatorFactory>()
            .CreateUnitAnimator(Assets.Load<Skin>(Stage.CostumeNamed(name).Path), root.Transform, null);
        skin.SetStyles(new(0, 0, 1, UnitAnimationStyleType.Battle), false);
        return skin;
    }

    internal sealed class SilentSounds : ISoundsConfiguration
    {
        public float MinTimeToPlayNextStepSound => 0;
        public float MinTimeToPlayNextPlayerTakeDamageSound => 0;
        public float MinTimeToPlayNextEnemyTakeDamageSound => 0;
    }
}
