namespace Korrin.Tests.Start;

/// Parts of scripts that several tests play.
internal static class Journeys
{
    private const string TakeOff = "move 0 1\nwait 0.4\npress Jump", Swing = "\nwait 0.3\nhold WebSwing\nwait 1.3\nrelease WebSwing";

    /// Ahead, from one thread to the next.
    public const string ThreeSwings = TakeOff + Swing + Swing + Swing, FiveSwings = ThreeSwings + Swing + Swing;
}
