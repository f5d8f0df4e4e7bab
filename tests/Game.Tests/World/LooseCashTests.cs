using Korrin.Tests.Start;

namespace Korrin.Tests.World;

public sealed class LooseCashTests
{
    /// A game that is killed has no time to pay anything.
    [Theory, InlineData(true), InlineData(false)]
    public void What_lies_or_flies_as_the_game_ends_is_paid_once_at_the_next_start(bool isKilled)
    {
        var values = new MortalValues();
        var game = new RunningGame(values).UntilPlay();
        var start = game.State.Inventory.Cash.Amount;
        var rewards = game.Services.Get<IRewardSpawner>();
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        var far = hero.Body.Position + Vector3.Forward * 40;
        rewards.SpawnRewardAtPosition(far, 2000, "Heave/Fight");
        rewards.SpawnRewardCaseAtPositionAsync(far, 500).Forget();
        rewards.SpawnRewardEmitterAsync(far, 100, isEarned: true).Forget();
        SpawnLootManager.SpawnCollectableCash(new(50), far, 2);
        rewards.SpawnRewardAtPosition(hero.Body.Position, 300);
        for (var i = 0; i < 600 && game.State.Inventory.Cash.Amount == start; i++)
            game.Update();
        Assert.InRange(game.State.Inventory.Cash.Amount, start + 10, start + 290);
        values.IsKilled = isKilled;
        game.Dispose();
        values.IsKilled = false;

        for (var day = 2; day < 4; day++)
        {
            using var next = new RunningGame(values).UntilPlay();
            Assert.Equal(start + 2950, next.State.Inventory.Cash.Amount);
            next.Services.Get<IRewardSpawner>()
                .SpawnRewardAtPosition(next.Services.Get<IPlayerProvider>().Unit!.Body.Position, 2000, "Heave/Fight");
            next.Update(300);
            Assert.Equal(start + 2950, next.State.Inventory.Cash.Amount);
            Assert.NoErrors(next.Errors);
        }
    }

    /// Stores nothing while the game is killed.
    private sealed class MortalValues : IValueStore
    {
        private readonly MemoryValues _values = new();

        public bool IsKilled { get; set; }

        public string? Read(string key) => _values.Read(key);

        public void Write(string key, string? value)
        {
            if (!IsKilled)
                _values.Write(key, value);
        }

        public void Clear() => _values.Clear();
    }
}
