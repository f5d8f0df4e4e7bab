using Korrin.ProvingGround;
using R3;

namespace Korrin.Tests.World;

/// The hero stands beside a boss.
public sealed class FightMusicTests : EngineTest
{
    private readonly IUnit _hero;

    public FightMusicTests()
    {
        Arena.Build();
        var lab = new Lab();
        _hero = lab.MakeHero("Zidavo", Vector3.Zero);
        var boss = lab.MakeEnemy("Vuzoded", new(0, 0, 8));
        Scenes.Services.Get<IActiveEnemyProvider>().ActivateEnemy(boss.EnemyController!);
    }

    [Fact]
    public void A_bosss_music_stays_with_him()
    {
        var director = new Director();
        var music = new BossMusic(
            new() { UnitOverrides = new Dictionary<string, MusicThemeId> { ["Vuzoded"] = new("Boss") } },
            director,
            Scenes.Services.Get<IActiveEnemyProvider>(),
            Scenes.Services.Get<IPlayerProvider>()
        );
        Run(music, 1);
        Assert.Equal("Boss", director.Theme);
        _hero.Body.Transform.Position = new(0, 0, -100);
        Run(music, 2);
        Assert.Equal("Boss", director.Theme);
        Run(music, 8);
        Assert.Null(director.Theme);
        _hero.Body.Transform.Position = default;
        Run(music, 1);
        Assert.Equal("Boss", director.Theme);
        _hero.DeathHandler.ForceDeath();
        Run(music, 1);
        Assert.Null(director.Theme);
    }

    [Fact]
    public void A_fight_does_not_begin_anew_after_a_long_look_into_a_window()
    {
        var heard = new List<string>();
        GlobalAudioPlayer.Player = (name, _, _) => heard.Add(name);
        var players = Scenes.Services.Get<IPlayerProvider>();
        var battle = new Battle();
        var context = new GameAudioContext(
            players,
            battle,
            Inert<ITimeModeProvider>.Make(),
            Inert<IDistrictIdProvider>.Make(),
            Inert<IWorldAreaStorage>.Make(),
            Inert<IViewNavigationTrackingService>.Make(),
            Inert<ILocationConfigurations>.Make()
        );
        var sounds = new FightSounds(players, battle, Scenes.Services.Get<IActiveEnemyProvider>(), Inert<ISpeechService>.Make(), context);
        Run(sounds, 2);
        Clock.Scale = 0;
        Run(sounds, 10);
        Clock.Scale = 1;
        Run(sounds, 2);
        Assert.Single(heard, "FightBegins");
        GlobalAudioPlayer.Player = null;
    }

    private void Run(ITick service, float seconds)
    {
        for (var i = 0; i < seconds * 60; i++)
        {
            Host.Update();
            service.Tick();
        }
    }

    private sealed class Battle : IPlayerInBattleStatusProvider
    {
        public ReadOnlyReactiveProperty<bool> IsInBattle { get; } = new ReactiveProperty<bool>(true);
    }

    private sealed class Director : IMusicDirector
    {
        public string? Theme { get; private set; }
        public bool IsEnabled => true;
        public MusicThemeId? Current => null;

        public IDisposable PushOverride(string ownerId, MusicOverridePriority priority, MusicThemeId themeId)
        {
            Theme = themeId.ToString();
            return Disposable.Create(() => Theme = null);
        }

        public IDisposable PushOverride(string ownerId, MusicOverridePriority priority, MusicProfileConfig profile) => Disposable.Empty;

        public IDisposable PushOverride(CustomMusicProfileId profileId, MusicOverridePriority priority) => Disposable.Empty;

        public void RemoveOverride(string ownerId) { }

        public void Refresh() { }
    }
}
