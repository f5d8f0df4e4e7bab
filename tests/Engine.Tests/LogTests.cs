/*
 * Checks two duties of the engine's log by means of components that misbehave in OnFrame: `Broken`
 * throws each frame, `Slow` blocks it. The tests gather the text through `Log.Written`.
 */
namespace Engine.Tests;

public sealed class LogTests
{
    [Fact]
    public void What_fails_in_every_frame_is_told_once_and_how_often()
    {
        var lines = new List<string>();
        using (var engine = new EngineHost(new() { IsVirtual = true }))
        {
            engine.Log.Written += line => lines.Add(line.Message);
            var thing = new SceneObject("Lamp");
            thing.Add(new Broken());
            thing.Add(new Broken { Reason = "dark" });
            for (var i = 0; i < 100; i++)
                engine.Update();
            // A hundred frames give one line for each reason, not two hundred.
            Assert.Equal(2, lines.Count);
        }
        // Disposing the engine writes the totals, so this is checked after the `using` block.
        Assert.Equal("Lamp (Broken): InvalidOperationException: dark (came 100 times)", lines[^1]);
    }

    [Fact]
    public void A_late_picture_is_told_with_what_the_game_was_busy_with()
    {
        // Not virtual, because lateness needs real time to pass. The 60 ms sleep of `Slow` makes
        // its frames late.
        using var engine = new EngineHost(new());
        var told = "";
        engine.Log.Written += line => told += line.Message;
        engine.TellLatePictures();
        new SceneObject("Sloth").Add(new Slow());
        engine.Run(() => engine.Clock.Frame > 2);
        Assert.Contains("Slow of Sloth", told);
    }

    private sealed class Slow : SceneComponent
    {
        protected override void OnFrame() => Thread.Sleep(60);
    }

    private sealed class Broken : SceneComponent
    {
        public string Reason { get; init; } = "cold";

        protected override void OnFrame() => throw new InvalidOperationException(Reason);
    }
}
