using Korrin.Tests.Start;

namespace Korrin.Tests.Session;

public sealed class PerformanceTests
{
    [Fact]
    public void Slow_frames_are_counted_by_what_the_player_does()
    {
        var tracker = new PerformanceTracker();
        tracker.TrackFrameFPS(1);
        Assert.Equal(0, tracker.GetPerformanceTrackingData().AverageFps);

        tracker.Start(30, 26);
        foreach (var fps in (int[])[30, 29, 25, 60])
            tracker.TrackFrameFPS(fps);
        tracker.TrackFrameInBattleFPS(25);
        tracker.TrackFrameFreePlayFPS(60);
        var data = tracker.Stop();
        tracker.TrackFrameFPS(1);
        Assert.Equal((36, 0.5f, 0.25f), (data.AverageFps, data.SlowFrameRatio, data.SlowFrameRatio2));
        Assert.Equal((25, 1f, 25f), (data.InBattleFps, data.InBattleSfr, data.InBattlePercent));
        Assert.Equal(data, tracker.GetPerformanceTrackingData());
    }

    /// Lowers the quality to the end and raises it again. Every level is used, and its look returns.
    [Fact]
    public void Quality_goes_down_and_up_by_small_steps()
    {
        using var game = new RunningGame().UntilLogin();
        var quality = game.Services.Get<DynamicQualityController>();
        var service = game.Services.Get<IPerformanceService>();
        service.SetQualityLevel(QualityLevel.High);
        quality.UpdateDynamicQualityStage();
        var best = service.CurrentPerformanceSettings.EngineQualityLevel;
        var detail = service.CurrentPerformanceSettings.LodBias;

        var steps = 0;
        while (quality.TryDowngrade(new(), 60))
            steps++;
        Assert.Equal((12, DynamicQualityStage.InitializeExtraLow), (steps, quality.Stage));
        Assert.Equal(0, service.CurrentPerformanceSettings.EngineQualityLevel);
        Assert.Equal(0.5f, Graphics.Quality.Resolution);
        Assert.Equal(QualityLevel.Low, service.CurrentQualityLevel);

        while (quality.TryUpgrade(new(), 60))
            steps--;
        Assert.Equal((0, QualityLevel.High), (steps, service.CurrentQualityLevel));
        Assert.Equal((best, detail), (service.CurrentPerformanceSettings.EngineQualityLevel, service.CurrentPerformanceSettings.LodBias));
    }

    [Theory]
    [InlineData(QualityLevel.Low)]
    [InlineData(QualityLevel.High)]
    public void What_the_player_has_chosen_stays(QualityLevel level)
    {
        using var game = new RunningGame().UntilLogin();
        var quality = game.Services.Get<DynamicQualityController>();
        var service = game.Services.Get<IPerformanceService>();
        service.ChooseQualityLevel(level);
        Assert.False(quality.TryUpgrade(new(), 60));
        Assert.False(quality.TryDowngrade(new(), 60));
        Assert.Equal(level, service.CurrentQualityLevel);
    }

    /// Otherwise the game would continue from the last step, and lower the picture of a fast machine, or never that of a slow one.
    [Fact]
    public void Back_at_automatic_the_game_judges_from_the_level_that_it_sets()
    {
        using var game = new RunningGame().UntilPlay();
        var quality = game.Services.Get<DynamicQualityController>();
        var service = game.Services.Get<IPerformanceService>();
        while (quality.TryDowngrade(new(), 60)) { }
        game.Services.Get<IWindowProvider>()
            .GetPopup<SettingsPopupViewModel>(asSingle: true)
            .SetQualityLevel.Execute(SettingsPopupViewModel.Automatic);
        var begun = quality.Stage;
        quality.UpdateDynamicQualityStage();
        Assert.Equal((begun, false), (quality.Stage, begun == DynamicQualityStage.InitializeExtraLow));
    }

    /// Only effects in the list of a quality level are left out, and they return.
    [Fact]
    public void Weak_machines_go_without_light_that_only_pleases()
    {
        using var game = new RunningGame().UntilLogin();
        var service = game.Services.Get<IPerformanceService>();
        service.SetQualityLevel(QualityLevel.Low);
        var swarm = game.Services.Get<EffectsPoolsManger>().RetrieveElement<EffectPoolableElement>(new("fireflies"))!;
        var lights = swarm.FindAll<ParticleEffect>(In.AllChildren).First();
        var haze = swarm.FindAll<Billboard>(In.AllChildren).First();
        Assert.Equal((true, false), (lights.IsOn, haze.IsOn));
        service.SetQualityLevel(QualityLevel.Medium);
        Assert.Equal((true, true), (lights.IsOn, haze.IsOn));
    }

    [Fact]
    public void What_is_heard_close_by_goes_on_when_the_quality_changes()
    {
        using var game = new RunningGame().UntilLogin();
        var stove = Assets.Load<SceneObject>("World/StoveSound").Copy(services: game.Services);
        var place = new Vector3(0, 900, 0);
        stove.Transform.Position = place;
        var source = stove.Get<SoundSource>();
        game.Update(5);
        Assert.False(source.IsOn);

        var hero = new SceneObject("Hero") { Layer = Layer.Named("Player") };
        hero.Transform.Position = place;
        hero.Add(new CapsuleMover { Radius = 0.3f, Height = 1.8f });
        game.Update(5);
        Assert.True(source.IsOn);

        game.Services.Get<IPerformanceService>().SetQualityLevel(QualityLevel.Low);
        Assert.True(source.IsOn);
    }
}
