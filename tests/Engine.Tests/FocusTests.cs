namespace Engine.Tests;

public sealed class FocusTests
{
    [Theory]
    [InlineData(0, 8)] // never in front: there is nobody to wait for
    [InlineData(3, 4)]
    public void The_game_waits_while_the_player_is_in_another_window(int looksInFront, int updates)
    {
        var player = new ScriptedInput();
        using var engine = new TestEngine(new() { Screen = new Window(looksInFront), Input = player });
        Current.Input.Rumble(1, 1, 10);
        engine.Host.Run();
        Assert.Equal(updates, engine.Host.Clock.Frame);
        Assert.Equal(looksInFront > 0 ? 0 : 1, player.Trembling);
    }

    /// A window that has the focus for so many checks, and closes at the eighth.
    private sealed class Window(int looksInFront) : IScreenDevice
    {
        private int _looks;

        public Vector2 Size => new(640, 360);
        public float Dpi => 96;
        public bool HasFocus => _looks <= looksInFront;
        public bool IsClosing => ++_looks >= 8;

        public void SetFull(bool full) { }

        public void SetPointerHidden(bool hidden) { }

        public void OpenLink(string url) { }
    }
}
