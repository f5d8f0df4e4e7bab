using Engine.Desktop;
using Korrin.Scenarios;

namespace Korrin.Showroom;

/// Actions beside the script while the game is played. They are the same for films and sound recordings.
internal sealed class Direction(ScriptedInput player, Options options)
{
    private readonly Errands _errands = new(player);
    private readonly Stroll _stroll = new(player, options.Tour);

    public void Update()
    {
        if (options.IsPeace && Clock.Frame % 120 == 0)
            SendHome(); // passers-by need a while to go
        if (options.IsOnErrands)
            _errands.Update();
        if (options.IsStrolling)
            _stroll.Update();
    }

    /// Moves to the next place of the tour, if there are several.
    public void Visit(int number)
    {
        if (options.Tour.Count > 1 && !options.IsStrolling && Scenes.Services.Get<IPlayerProvider>().Unit is { } hero)
            hero.Body.Transform.Position = Situation.Spot(options.Tour[number % options.Tour.Count]) + Vector3.Up;
    }

    public static void SendHome()
    {
        foreach (var enemy in Scenes.Services.Get<IActiveEnemyProvider>().AliveEnemies.ToArray())
        {
            enemy.State.Attributes.TryApply(UnitAttributesUtility.Dying);
            enemy.DeathHandler.Death();
        }
    }
}
