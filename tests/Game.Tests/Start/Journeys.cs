using Korrin.World;

namespace Korrin.Tests.Start;

/// Parts of scripts that several tests play.
internal static class Journeys
{
    private const string TakeOff = "move 0 1\nwait 0.4\npress Jump";
    public const string Swing = "\nwait 0.3\nhold WebSwing\nwait 1.3\nrelease WebSwing";

    /// The hero swings ahead, from one thread to the next.
    public const string TwoSwings = TakeOff + Swing + Swing;
    public const string ThreeSwings = TwoSwings + Swing;
    public const string FiveSwings = ThreeSwings + Swing + Swing;

    /// Moves the hero to a place, facing down the avenue.
    public static void SendTo(this RunningGame game, string place, float height = 0.5f)
    {
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        hero.Body.Transform.Position = Places.Get(new(place)).Position + Vector3.Up * height;
        game.Services.Get<ICameraTurner>().TurnCameraAsync(hero.Body.Position, Vector3.Right).Forget();
    }
}
