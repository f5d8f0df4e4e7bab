using Engine.Desktop;
using Korrin.Scenarios;

namespace Korrin.Showroom;

/// The game played turn by turn, for players who cannot use a window. Each line of input is a turn, and between turns time stands still.
internal sealed class Seat(EngineHost engine, DesktopRenderer renderer, ScriptedInput player, Options options, IValueStore? savedGame)
{
    /// The pause in milliseconds after each update. Bodies, faces and streets are made on other threads, as for a player.
    private const int Pace = 1;

    private readonly Errands _errands = new(player);
    private readonly Direction _direction = new(player, options);
    private int _pictures;

    public void Take()
    {
        Film.Begin(engine, player, options);
        HandOutWand();
        for (var turn = "wait 1; see"; turn is not (null or "leave"); turn = Console.ReadLine())
        {
            try
            {
                foreach (var step in turn.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
                    Do(step);
            }
            catch (Exception error) when (error is DesktopException or ArgumentException or FormatException)
            {
                Console.WriteLine(error.Message);
            }
            SavedClock.Write(savedGame);
            Console.WriteLine("Your turn.");
        }
    }

    /// Gives the hero a wand. In a skipped story the player has passed the counter without choosing one.
    private static void HandOutWand()
    {
        var equipment = Scenes.Services.Get<IEquipmentService>();
        if (
            string.IsNullOrEmpty(equipment.ActiveWand)
            && Scenes.Services.Get<IQuestChainsProgressService>().IsMissionComplete(new("RoomToLet"))
        )
            equipment.TryAddEquipment(new("Wand_Pointer"), equipImmediately: true);
    }

    private void Do(string step)
    {
        switch (step.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            case ["see"]:
                See();
                break;
            case ["wait", var seconds]:
                Pass(Options.Number(seconds));
                break;
            case ["foes"]:
                TellFoes();
                break;
            case ["go", var place]:
                Scenes.Services.Get<IPlayerProvider>().Unit?.Body.Transform.Position = Situation.Spot(place) + Vector3.Up;
                break;
            case ["face", var place]:
                Face(Situation.Spot(place));
                break;
            case ["errands", var seconds]:
                Help(Options.Number(seconds), _errands.Update);
                break;
            case ["fight", var seconds]:
                Help(Options.Number(seconds), Fight);
                break;
            default:
                player.Play(step);
                break;
        }
    }

    private static void TellFoes()
    {
        foreach (var foe in Scenes.Services.Get<IActiveEnemyProvider>().AliveEnemies)
            Console.WriteLine(
                $"{foe.Stats.Preset.Id} at {foe.Body.Position:0.0} {foe.EnemyController?.DebugState} {foe.EnemyController?.Target?.Stats.Preset.Id}"
            );
    }

    private static void Face(Vector3 spot)
    {
        if (Scenes.Services.Get<IPlayerProvider>().Unit is { } hero)
            Scenes.Services.Get<ICameraManager>().PlayerCamera?.SetLookDirection((spot - hero.Body.Position).Flat, isForce: true);
    }

    /// Lets the automatic player take over for a while.
    private void Help(float seconds, Action play)
    {
        Pass(seconds, play);
        player.ReleaseAll();
        player.Move(Vector2.Zero);
    }

    private void Fight()
    {
        if (Scenes.Services.Get<IPlayerProvider>().Unit is { } hero && !_errands.Fight(Scenes.Services, hero))
            player.Move(Vector2.Zero);
    }

    private void Pass(float seconds, Action? play = null)
    {
        for (var time = 0f; time < seconds; time += Clock.RealDelta)
        {
            if (options.Quality is { } quality)
                Graphics.Quality = quality; // set again, because the game has chosen its own
            engine.Update();
            _direction.Update();
            play?.Invoke();
            Thread.Sleep(Pace);
        }
    }

    private void See()
    {
        while (Graphics.HoldsPicture)
            Pass(Clock.RealDelta); // a player still sees the loading picture
        engine.Draw();
        var file = Path.ChangeExtension(options.Picture!, $"{_pictures++:000}.png");
        renderer.SavePicture(file);
        var focus = Ui.Focus is { IsAlive: true } widget ? $"focus on {widget.Transform.Parent?.SceneObject.Name}/{widget.Name}, " : "";
        Console.WriteLine(
            $"{file}: {Clock.Frame * Clock.RealDelta:0.0} s, {focus}{Film.Tell(Scenes.Services.Get<IPlayerProvider>().Unit)}"
        );
    }
}
