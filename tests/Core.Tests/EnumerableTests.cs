/*
 * Tests seeded dice and the collection helpers that draw from them: weighted and plain picks,
 * shuffling, and the order in which missions repeat. xUnit makes a new instance for each test, so
 * the dice start again from the same seed and even the statistical test gives the same result on
 * every run.
 */
using Korrin.Common.Metagame.Core;

namespace Core.Tests;

public class EnumerableTests
{
    private readonly IRandomService _dice = RandomServiceProvider.Create(42);

    [Fact]
    public void The_same_seed_draws_the_same()
    {
        var other = RandomServiceProvider.Create(42);
        for (var i = 0; i < 20; i++)
            Assert.Equal((_dice.Range(0, 1000), _dice.Value), (other.Range(0, 1000), other.Value));
        // An empty range gives its lower end instead of throwing.
        Assert.Equal(3, _dice.Range(3, 3));
        Assert.True(_dice.CheckChanceInPercents(100));
        Assert.False(_dice.CheckChanceInPercents(0));
        Assert.Matches("^Player[0-9][1-9]{4}$", NicknameGenerator.GeneratePlayerNickname(_dice));
    }

    [Fact]
    public void The_same_seed_of_the_engine_gives_the_game_the_same_dice()
    {
        Assert.Equal(Draw(5), Draw(5));
        Assert.NotEqual(Draw(5), Draw(6));

        static int[] Draw(int seed)
        {
            // The engine is disposed before the next Draw starts, so the default dice come from a
            // newly seeded engine each time.
            using var engine = new TestEngine(new() { Seed = seed });
            return [.. Enumerable.Range(0, 5).Select(_ => RandomServiceProvider.GetDefault().Range(0, 1000))];
        }
    }

    [Fact]
    public void Weights_rule_how_often_an_element_comes()
    {
        (string Name, int Weight)[] items = [("rare", 1), ("never", 0), ("often", 3)];
        var drawn = Enumerable.Range(0, 4000).CountBy(_ => items.SelectWeightedRandom(item => item.Weight, _dice).Name).ToDictionary();
        // CountBy makes no entry for a name that was not drawn, so a missing key means zero draws.
        Assert.False(drawn.ContainsKey("never"));
        // Weights 1 and 3 give "often" three quarters of 4000 draws, which is 3000, with 150 of
        // tolerance on either side.
        Assert.InRange(drawn["often"], 2850, 3150);

        Assert.Equal(["rare", "often"], items.SelectWeightedRandom(item => item.Weight, _dice, 2).Select(item => item.Name));
        Assert.Equal(
            "The total weight of items is 0",
            Assert.Throws<InvalidOperationException>(() => items.SelectWeightedRandom(_ => 0, _dice)).Message
        );
        Assert.Equal(
            "The collection is empty",
            Assert.Throws<InvalidOperationException>(() => new int[0].SelectWeightedRandom(_ => 1, _dice)).Message
        );
    }

    [Fact]
    public void Picks_are_distinct_and_a_shuffle_keeps_all()
    {
        int[] numbers = [1, 2, 3, 4, 5];
        Assert.Equal(3, numbers.SelectRandom(_dice, 3).Distinct().Count());
        // Asking for as many elements as there are returns the array itself, so a change to the
        // result would change the source.
        Assert.Same(numbers, numbers.SelectRandom(_dice, 5));
        // The source is read after the shuffle, so this also demands that its own order was left
        // alone.
        Assert.Equal(numbers, numbers.Shuffle(_dice).Order());
        Assert.Equal(0, new int[0].SelectRandom(_dice));
    }

    /// <summary>
    /// Levels count from 1, and 0 is treated like 1. The first pass leaves out C, so levels 1 and 2
    /// give A and B. From level 3 on A drops out, and B and C alternate.
    /// </summary>
    [Theory]
    [
        InlineData(0, 'A'),
        InlineData(1, 'A'),
        InlineData(2, 'B'),
        InlineData(3, 'B'),
        InlineData(4, 'C'),
        InlineData(5, 'B'),
        InlineData(6, 'C')
    ]
    public void After_the_first_pass_the_repeatable_elements_go_round(int level, char expected)
    {
        (char Name, LoopType Type)[] missions = [('A', LoopType.FirstPassOnly), ('B', LoopType.Any), ('C', LoopType.RepeatOnly)];
        Assert.Equal(expected, missions.GetElementInLoop(level, mission => mission.Type).Name);
    }
}
