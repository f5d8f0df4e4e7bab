/*
 * Checks that a ClipPlayer writes its clip's curves into the scene and raises Cued at the right
 * moments. Make builds a door with the player and a child lamp as the target; the tests then
 * advance the engine by a number of updates, sixty to a second, and read the lamp.
 */
namespace Engine.Tests;

public sealed class ClipPlayerTests : IDisposable
{
    private readonly TestEngine _engine = new();

    public void Dispose() => _engine.Dispose();

    private sealed class Lamp : SceneComponent, IAnimated
    {
        public float Brightness { get; set; }
        public Color Color { get; set; }
        public bool IsLit { get; set; }
        /// <summary>
        /// Counts the calls of Animated, so a test can see how often the player reports that it has
        /// written values.
        /// </summary>
        public int Told { get; private set; }

        public void Animated() => Told++;
    }

    [Fact]
    public void A_clip_moves_parts_writes_properties_and_tells_its_cues()
    {
        var (player, lamp) = Make();
        var cues = new List<string>();
        player.Cued += cue => cues.Add(cue.Name);

        Assert.Equal(1, player.Play("Open"));
        _engine.Update(30);
        Assert.True(player.IsPlaying);
        Assert.Equal(1, lamp.Transform.LocalPosition.Y, 2);
        Assert.Equal(5, lamp.Brightness, 1);
        Assert.Equal(0.5f, lamp.Color.G, 2);
        // One call comes on top of the thirty updates, so Play itself already applies the clip
        // once.
        Assert.Equal(30, lamp.Told - 1);
        Assert.Empty(cues);

        // Update 61 lies just past the clip's 1 s. The cue sits exactly on the end and must still
        // be told although playing stops there.
        _engine.Update(31);
        Assert.False(player.IsPlaying);
        Assert.Equal(2, lamp.Transform.LocalPosition.Y, 3);
        Assert.True(lamp.IsLit);
        Assert.Equal(["opened"], cues);
    }

    [Fact]
    public void A_moment_can_be_shown_without_playing()
    {
        var (player, lamp) = Make();
        player.Play();
        player.Show(1);
        Assert.False(player.IsPlaying);
        Assert.Equal(2, lamp.Transform.LocalPosition.Y, 3);
        player.Show(0);
        Assert.Equal(0, lamp.Transform.LocalPosition.Y, 3);
    }

    [Fact]
    public void Loops_tell_every_cue_once_a_round()
    {
        var clip = new AnimationClip
        {
            Length = 0.25f,
            Loops = true,
            Cues = [new(0, "start"), new(0.2f, "late")],
        };
        var player = new SceneObject("clock").Add(new ClipPlayer { Clips = [clip], PlaysWhenEnabled = true });
        var cues = new List<string>();
        player.Cued += cue => cues.Add(cue.Name);
        // 59 updates are 0.983 s. Rounds begin at 0, 0.25, 0.5 and 0.75, and "late" comes 0.2 s
        // into each, so both are told four times; a 60th update would reach a fifth start. The
        // first "start" counts too, although the handler is added after the player.
        _engine.Update(59);
        Assert.Equal(4, cues.Count(name => name == "start"));
        Assert.Equal(4, cues.Count(name => name == "late"));
    }

    private static (ClipPlayer Player, Lamp Lamp) Make()
    {
        var door = new SceneObject("Door");
        var lamp = new SceneObject("Lamp", door.Transform).Add(new Lamp());
        var still = Curve.Constant(0);
        var rise = Curve.Line(0, 0, 1, 2);
        var clip = new AnimationClip
        {
            Name = "Open",
            Length = 1,
            Cues = [new(1, "opened")],
            Tracks =
            [
                new()
                {
                    // Path names the child below the player's object. "Move" takes one curve per
                    // axis, while the other tracks name a component and its property, with one
                    // curve for each number in the value: four for a colour, one for a bool.
                    Path = "Lamp",
                    Property = "Move",
                    Curves = [still, rise, still],
                },
                new()
                {
                    Path = "Lamp",
                    Property = "Lamp.Brightness",
                    Curves = [Curve.Line(0, 0, 1, 10)],
                },
                new()
                {
                    Path = "Lamp",
                    Property = "Lamp.Color",
                    Curves = [still, Curve.Line(0, 0, 1, 1), still, Curve.Constant(1)],
                },
                new()
                {
                    Path = "Lamp",
                    Property = "Lamp.IsLit",
                    Curves = [Curve.Line(0, 0, 1, 1)],
                },
            ],
        };
        return (door.Add(new ClipPlayer { Clips = [clip] }), lamp);
    }
}
