using Korrin.Common.Metagame.Core;
using Korrin.Tests.Start;
using Korrin.World;

namespace Korrin.Tests.World;

public sealed class MusicAndRoomsTests
{
    private readonly Surroundings _around = new();
    private readonly Band _band = new();

    [Fact]
    public void Below_deck_sounds_like_it_at_any_hour_and_the_rest_comes_back()
    {
        var settings = new SnapshotDirectorSettings
        {
            SnapshotPriorities = new Dictionary<MixerSnapshotType, SnapshotOverridePriority>
            {
                [MixerSnapshotType.IndoorDeep] = SnapshotOverridePriority.Scene,
            },
            SceneOverrides = new Dictionary<string, SnapshotOverrideConfig>
            {
                ["Galley"] = new() { Snapshot = MixerSnapshotType.IndoorDeep },
                ["Office"] = new() { Snapshot = MixerSnapshotType.IndoorDeep, Priority = SnapshotOverridePriority.DayTime },
            },
        };
        var director = new SnapshotDirector(settings, _band, _around);
        director.Initialize();
        _around.Tell(time: TimeMode.Night);
        Assert.Equal(MixerSnapshotType.OutdoorNight, _band.Snapshot);

        var house = director.PushOverride("House", MixerSnapshotType.Indoor);
        Assert.Equal(MixerSnapshotType.Indoor, _band.Snapshot);
        var cellar = director.PushOverride("Cellar", MixerSnapshotType.IndoorDeep);
        Assert.Equal(MixerSnapshotType.IndoorDeep, _band.Snapshot);
        var next = director.PushOverride("Cellar", MixerSnapshotType.IndoorDeep);
        cellar.Dispose(); // it counts no more: the same owner has asked again
        Assert.Equal(MixerSnapshotType.IndoorDeep, _band.Snapshot);
        next.Dispose();
        Assert.Equal(MixerSnapshotType.Indoor, _band.Snapshot);

        _around.Tell(scene: "Galley", time: TimeMode.Night);
        Assert.Equal(MixerSnapshotType.IndoorDeep, _band.Snapshot);
        _around.Tell(scene: "Office", time: TimeMode.Night);
        Assert.Equal(MixerSnapshotType.Indoor, _band.Snapshot); // gives way to the house in it
        house.Dispose();
        _around.Tell(time: TimeMode.Day);
        Assert.Equal(MixerSnapshotType.Outdoor, _band.Snapshot);
    }

    [Theory]
    [InlineData("City", MusicActivityType.Exploration, "Chinatown")]
    [InlineData("Galley", MusicActivityType.Exploration, "Below")]
    [InlineData("Galley", MusicActivityType.Battle, "Battle")]
    public void A_place_of_its_own_does_not_hear_the_district_above_it(string scene, MusicActivityType activity, string theme)
    {
        var director = new MusicDirector(
            new()
            {
                Enabled = true,
                DefaultProfile = new() { ExplorationThemeId = new("Explore"), BattleThemeId = new("Battle") },
                SceneOverrides = new Dictionary<string, MusicProfileConfig> { ["Galley"] = new() { ExplorationThemeId = new("Below") } },
                WorldAreaOverrides = new Dictionary<string, MusicProfileConfig>
                {
                    ["Chinatown"] = new() { ExplorationThemeId = new("Chinatown") },
                },
            },
            _band,
            _around
        );
        director.Initialize();
        _around.Tell(scene, activity: activity);
        Assert.Equal(theme, _band.Theme);
    }

    [Fact]
    public void A_windows_music_makes_way_at_once_when_the_window_is_closed()
    {
        var director = new MusicDirector(
            new()
            {
                Enabled = true,
                DefaultProfile = new() { ExplorationThemeId = new("Explore") },
                ScreenOverrides = new Dictionary<string, MusicProfileConfig> { ["Wardrobe"] = new() { ThemeId = new("Heroes") } },
            },
            _band,
            _around
        );
        director.Initialize();
        _around.Tell();
        _around.Tell(screen: "Wardrobe");
        Assert.Equal(("Heroes", false), (_band.Theme, _band.BreaksIn));
        _around.Tell();
        Assert.Equal(("Explore", true), (_band.Theme, _band.BreaksIn));
    }

    /// During a dart no trigger feels the hero. The light must not change for that time.
    [Fact]
    public void Whoever_darts_through_a_room_is_in_it_until_he_is_outside()
    {
        using var game = new RunningGame().UntilPlay();
        var body = game.Services.Get<IPlayerProvider>().Unit!.Body;
        var room = new SceneObject("Room") { IsActive = false };
        room.Transform.Position = body.Position;
        room.Add(new Collider { Shape = Shape.Sphere(10), IsTrigger = true });
        game.Services.Inject(room.Add(new RoomAir { Air = Mood.Day }));
        room.IsActive = true;
        game.Update(3);
        foreach (var isDarting in new[] { true, false, true })
        {
            body.SetIsTrigger(isDarting);
            for (var i = 0; i < 10; i++)
            {
                game.Update();
                Assert.NotNull(Graphics.Air.Room);
            }
        }
        body.Transform.Position += Vector3.Forward * 30;
        game.Update(3);
        Assert.Null(Graphics.Air.Room);
        body.SetIsTrigger(false);
        body.Transform.Position = room.Transform.Position;
        game.Update(3);
        Assert.NotNull(Graphics.Air.Room);
    }

    private sealed class Surroundings : IGameAudioContext
    {
        public event Action? Changed;

        public SceneId? CurrentSceneId { get; private set; }
        public DistrictId? CurrentDistrictId { get; } = new("Chinatown");
        public WorldAreaId? CurrentWorldAreaId => null;
        public string CurrentScreenName { get; private set; } = "";
        public TimeMode CurrentTimeMode { get; private set; }
        public MusicActivityType CurrentActivityType { get; private set; }

        public void Tell(
            string scene = "City",
            TimeMode time = TimeMode.Day,
            MusicActivityType activity = MusicActivityType.Exploration,
            string screen = ""
        )
        {
            CurrentScreenName = screen;
            CurrentSceneId = new(scene);
            CurrentTimeMode = time;
            CurrentActivityType = activity;
            Changed?.Invoke();
        }
    }

    private sealed class Band : IMusicManager
    {
        public bool Enabled { get; set; }
        public bool IsMuted { get; set; }
        public string Theme { get; private set; } = "";
        public float Heat
        {
            set { }
        }
        public MixerSnapshotType Snapshot { get; private set; }

        public bool BreaksIn { get; private set; }

        public void SetAudio(MusicThemeId themeId, bool breaksIn = false) => (Theme, BreaksIn) = (themeId!, breaksIn);

        public void SetMixerSnapshot(MixerSnapshotType mixerSnapshotType) => Snapshot = mixerSnapshotType;

        public void AddMixerSnapshotReplacement(MixerSnapshotType mixerSnapshotType, MixerSnapshotType replacement) { }

        public void RemoveMixerSnapshotReplacement(MixerSnapshotType replacement) { }
    }
}
