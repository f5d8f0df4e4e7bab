/*
 * Checks a TimelinePlayer, its tracks and their clips. TalkTrack writes each start, each clip that
 * begins and each stop into a shared list, and the player's Stopped event adds the last word. The
 * tests thus compare the whole order of events, whether the timeline runs out, is skipped or loses
 * its player. Time passes in updates of 1/60 second.
 */
namespace Engine.Tests;

public sealed class TimelineTests : IDisposable
{
    private readonly TestEngine _engine = new();
    private readonly List<string> _told = [];

    public void Dispose() => _engine.Dispose();

    private sealed class Line : TimelineClip
    {
        public required string Text { get; init; }
    }

    private sealed class TalkTrack(List<string> told) : TimelineTrack<Line>
    {
        protected override void OnStarted() => told.Add("start");

        protected override void OnFrame(object? bound)
        {
            // Begins is true in a single frame of a run. Part finds the Transform whether a
            // SceneObject or one of its parts is bound, and gives null for nothing.
            foreach (var line in Clips)
                if (line.Begins())
                    told.Add($"{Part<Transform>(bound)?.SceneObject.Name}: {line.Text}");
        }

        /// <summary>
        /// Shows that the token is already cancelled when OnStopped runs.
        /// </summary>
        protected override void OnStopped() => told.Add($"stop {UntilStopped.IsCancellationRequested}");
    }

    [Fact]
    public void Clips_begin_once_on_whatever_is_bound_then()
    {
        var player = Player();
        player.Play();
        _engine.Update(30);
        player.Bindings[0].Target = new SceneObject("Hero").Transform;
        // 122 updates in all, just past the end of the last clip at 2 seconds. The binding is
        // looked up in each frame, so the clips after the change go to Hero.
        _engine.Update(92);
        Assert.False(player.IsPlaying);
        Assert.Equal(["start", "Double: hello", "Hero: quick", "Hero: bye", "stop True", "stopped"], _told);

        // A second Play must let the clips begin anew.
        _told.Clear();
        player.Play();
        _engine.Update(2);
        Assert.Contains("Hero: hello", _told);
    }

    [Fact]
    public void Skipping_leaps_to_the_end_and_stops_once()
    {
        var player = Player();
        player.Play();
        _engine.Update(2);
        player.Time = player.Length;
        // The leap tells bye, whose end is the end of the timeline, but not quick, which lies
        // wholly within the skipped time. The player stops inside Evaluate, so the later Stop and
        // updates add nothing.
        player.Evaluate();
        Assert.False(player.IsPlaying);
        Assert.Equal(["start", "Double: hello", "Double: bye", "stop True", "stopped"], _told);
        player.Stop();
        _engine.Update(5);
        Assert.Equal(5, _told.Count);
    }

    [Fact]
    public void A_player_that_goes_ends_its_timeline()
    {
        var player = Player();
        player.Play();
        _engine.Update(2);
        player.SceneObject.Destroy();
        _engine.Update();
        Assert.Equal("stopped", _told[^1]);
    }

    [Fact]
    public void Weights_fade_and_objects_are_active_during_their_clips()
    {
        var light = new SceneObject("Light");
        var track = new ActiveTrack
        {
            Clips =
            [
                new()
                {
                    Start = 0.5f,
                    Length = 0.5f,
                    FadeIn = 0.25f,
                },
            ],
        };
        var player = new SceneObject("Scene").Add(
            new TimelinePlayer
            {
                Timeline = new() { Tracks = [track, new TalkTrack(_told) { Clips = [new() { Text = "", Length = 2 }] }] },
                Targets = [light],
            }
        );
        player.Play();
        // The clip lasts from 0.5 to 1 second. The checks fall at about 0.17, 0.75 and 1.25.
        _engine.Update(10);
        Assert.False(light.IsActive);
        _engine.Update(35);
        Assert.True(light.IsActive);
        _engine.Update(30);
        Assert.False(light.IsActive);
        Assert.Equal(0, track.Clips[0].Weight);
    }

    private TimelinePlayer Player()
    {
        var track = new TalkTrack(_told)
        {
            Clips =
            [
                new() { Text = "hello", Length = 0.4f },
                new() { Text = "quick", Start = 0.999f },
                new()
                {
                    Text = "bye",
                    Start = 1.5f,
                    Length = 0.5f,
                },
            ],
        };
        var player = new SceneObject("Scene").Add(
            new TimelinePlayer
            {
                Timeline = new() { Tracks = [track] },
                Targets = [new SceneObject("Double")],
            }
        );
        player.Stopped += () => _told.Add("stopped");
        return player;
    }
}
