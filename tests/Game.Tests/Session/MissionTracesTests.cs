using Korrin.Missions;
using Korrin.Missions.Campaign;
using Korrin.Tests.Start;

namespace Korrin.Tests.Session;

/// What a mission has set lasts as long as the mission, also if another one has set the same, or the player has changed heroes.
public sealed class MissionTracesTests : IDisposable
{
    private static readonly Color Red = new(1, 0.5f, 0.4f);

    private readonly RunningGame _game = new RunningGame().UntilPlay();
    private bool _isStorm;

    private static MissionConfig Story => Assets.Load<MissionConfig>("Missions/Main/ViewFromAbove");
    private static MissionConfig Job => Assets.Load<MissionConfig>("Missions/Jobs/FireDrill");

    public MissionTracesTests() => _game.Services.Get<ISignalObservable>().Subscribe<SetBadWeatherSignal>(Look);

    private IUnit Hero => _game.Services.Get<IPlayerProvider>().Unit!;

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Storm_and_red_sky_last_until_the_last_mission_is_over(bool isFirstOver)
    {
        var sky = Graphics.Air.HazeColor;
        var red = new ChangeFogRevertableActionConfig
        {
            FogColor = Red,
            StartChangeFogDuration = 0.2f,
            EndChangeFogDuration = 0.2f,
        };
        IRevertableAction[] story = [Make(red), Make(new SetActiveBadWeatherRevertableActionConfig())];
        IRevertableAction[] job = [Make(red), Make(new SetActiveBadWeatherRevertableActionConfig())];
        Begin(story);
        Begin(job);
        End(isFirstOver ? story : job);
        _game.Update(60);
        Assert.Equal((Red, true), (Graphics.Air.HazeColor, _isStorm));

        End(isFirstOver ? job : story);
        _game.Update(3);
        Begin(story); // a new try begins while the sky still changes back
        _game.Update(60);
        End(story);
        _game.Update(60);
        Assert.Equal((sky, false), (Graphics.Air.HazeColor, _isStorm));
    }

    [Fact]
    public void Each_mission_sends_only_its_own_guest_home()
    {
        var guests = _game.Services.Get<LentHeroes>();
        Lend(Story, "RidiVir");
        SendHome(Job, "RidiVir");
        Lend(Job, "Vuvivor");
        SendHome(Job, "RidiVir");
        Lend(Job, "Vuvivor");
        SendHome(Story, "Vuvivor");
        SendHome(Job, "Zidavo");
        Assert.False(_game.Services.Get<IHeroesSquadService>().HasTemporaryCharacter);
        Assert.NoErrors(_game.Errors);

        void Lend(MissionConfig mission, string hero)
        {
            guests.Lend(mission, new(new(hero), 1), []);
            _game.Update(10);
            Assert.Equal(hero, $"{Hero.Stats.Preset.Id}");
        }

        void SendHome(MissionConfig mission, string left)
        {
            var sending = _game
                .Services.Get<IMissionActionFactory>()
                .Create(new RemoveTemporaryCharacterMissionActionConfig(), mission)
                .InvokeAsync();
            _game.Update(10);
            Assert.True(sending.IsCompletedSuccessfully);
            Assert.Equal(left, $"{Hero.Stats.Preset.Id}");
        }
    }

    [Fact]
    public void What_a_mission_gives_the_hero_goes_to_the_next_one_and_nobody_keeps_it()
    {
        var tool = Assets.Load<ActiveSkillModel>("Skills/Gadgets/SpoolTurret");
        var broth = Assets.Load<PassiveSkillModel>("Skills/Soup/CourageBroth");
        var squad = _game.Services.Get<IHeroesSquadService>();
        _game.Services.Get<IContentService>().ApplyContent([new CharacterContent(new("Vezi"), 1)]);
        IRevertableAction[] gifts =
        [
            Make(
                new SetPlayerAttributesRevertableActionConfig
                {
                    AttributesToAdd = [UnitAttributesUtility.Invulnerable, UnitAttributesUtility.MountDisabled],
                }
            ),
            Make(new AddActiveSkillsRevertableActionConfig { ActiveSkillModels = [tool] }),
            Make(new AddPassiveSkillsRevertableActionConfig { PassiveSkills = [broth] }),
        ];
        Begin(gifts);
        Assert.Equal((true, true, true), Look());
        foreach (var next in (string[])["Vezi", "Zidavo", "Vezi"])
        {
            squad.TrySelectMember(new(next));
            _game.Update(10);
            Assert.Equal((next, (true, true, true)), ($"{Hero.Stats.Preset.Id}", Look()));
        }
        var outfit = _game.Services.Get<ICharacterProvider>().Get(new("Vezi")).CurrentSkin!;
        _game.Services.Get<ISignalObserver>().Fire(new CharacterSkinSelectedSignal(outfit)); // new clothes, and a new unit
        _game.Update(10);
        End(gifts);
        Assert.Equal((false, false, false), Look());
        Assert.False(Hero.HasAttribute(UnitAttributesUtility.MountDisabled));
        squad.TrySelectMember(new("Zidavo"));
        _game.Update(10);
        Assert.Equal((false, false, false), Look());
        Assert.NoErrors(_game.Errors);

        (bool, bool, bool) Look() =>
            (
                Hero.HasAttribute(UnitAttributesUtility.Invulnerable),
                Hero.CombatManager.ActiveSkills!.Has(tool),
                Hero.CombatManager.PassiveSkills!.Skills.Any(skill => skill.Key == broth.Key && skill.IsActive)
            );
    }

    /// A job that ends behind the story's cutscene takes its guest back.
    [Fact]
    public void Whoever_takes_over_during_a_cutscene_waits_for_its_end()
    {
        using var end = new CancellationTokenSource();
        var story = Assets.Load<MissionConfig>("Missions/Main/Heave");
        var preparing = _game.Services.Get<IMissionFactory>().CreateAndPrepareAsync(GameplayActivityType.SideQuests, story, 0, default);
        _game.Update(60);
        preparing.Result.StartAsync(end.Token).Forget();
        _game.Update(60);
        Assert.False(Hero.IsActive);
        _game.Services.Get<LentHeroes>().Lend(Job, new(new("RidiVir"), 1), []);
        _game.Update(10);
        Assert.Equal(("RidiVir", false, false), ($"{Hero.Stats.Preset.Id}", Hero.IsActive, Hero.Input.IsActive));
        end.Cancel();
        _game.Update(10);
        Assert.True(Hero is { IsActive: true, Input.IsActive: true });
    }

    [Fact]
    public void A_scene_with_a_gesture_that_is_broken_off_leaves_the_hero_free()
    {
        using var end = new CancellationTokenSource();
        var scene = new MissionConfig
        {
            Stages = [new CampaignStageConfig { Stages = [new AnimationCinematicStage { CinematicAnimation = new("Gesture", 2) }] }],
        };
        var preparing = _game.Services.Get<IMissionFactory>().CreateAndPrepareAsync(GameplayActivityType.SideQuests, scene, 0, default);
        _game.Update(30);
        preparing.Result.StartAsync(end.Token).Forget();
        _game.Update(30);
        Assert.True(Hero is { Input.IsActive: false, State.IsCinematicPlaying: true });
        end.Cancel();
        _game.Update(2);
        preparing.Result.ClearAndDestroyAsync(true, MissionClearReason.Restart, default).Forget();
        _game.Update(10);
        Assert.True(Hero is { Input.IsActive: true, State.IsCinematicPlaying: false });
    }

    /// A dozen people out of nothing would spoil the last blow.
    [Fact]
    public void Whoever_was_kept_away_from_a_fight_comes_back_unseen()
    {
        var crowd = _game.Services.Get<ICityCrowdService>();
        var ring = Hero.Body.Position;
        var around = new MissionConfig { Points = [new() { Id = new("Ring"), Position = ring }] };
        IRevertableAction[] fight =
        [
            _game
                .Services.Get<IMissionActionFactory>()
                .Create(new KeepCrowdAwayRevertableActionConfig { Position = new("Ring"), Radius = 10 }, around),
        ];
        Begin(fight);
        End(fight);
        _game.Update(30);
        Assert.True(crowd.IsBlocked(ring));
        Hero.Body.Transform.Position += Graphics.MainCamera!.Transform.Forward.Flat.Normalized * 25;
        _game.Update(30);
        Assert.False(crowd.IsBlocked(ring));
    }

    [Fact]
    public void An_error_while_a_mission_is_cleared_leaves_nothing_else_behind()
    {
        var storm = Make(new SetActiveBadWeatherRevertableActionConfig());
        var mission = new Mission(
            GameplayActivityType.SideQuests,
            new() { Id = "Empty" },
            _game.Services.Get<IMissionStageFactory>(),
            new MissionEntityLifetimeManager(_game.Services.Get<IMissionEntityFactory>(), new(), 0, Job),
            new()
            {
                RevertableActions = [storm, new Stubborn()],
                PrepareActions = [],
                ClearActions = [],
            },
            new(1),
            _game.Services.Get<IFadePopupService>()
        );
        var preparing = mission.PrepareAsync(0, default);
        _game.Update();
        Assert.True(preparing.IsFaulted); // it has no stages
        Assert.True(_isStorm);
        mission.ClearAndDestroyAsync(true, MissionClearReason.Fail, default).Forget();
        _game.Update();
        Assert.False(_isStorm);
    }

    private void Look(SetBadWeatherSignal signal) => _isStorm = signal.IsEnable;

    private IRevertableAction Make(IRevertableActionConfig config) => _game.Services.Get<IMissionActionFactory>().Create(config, Story);

    private static void Begin(IRevertableAction[] actions) => Array.ForEach(actions, action => action.Invoke());

    private static void End(IRevertableAction[] actions) => Array.ForEach(actions, action => action.Revert());

    private sealed class Stubborn : IRevertableAction
    {
        public void Invoke() { }

        public void Revert() => throw new InvalidOperationException("It stays.");
    }
}
