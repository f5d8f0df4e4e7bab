namespace Korrin.Tests.Core;

public sealed class ResourceTests
{
    [Theory]
    [InlineData(10, 5, 15, 5)]
    [InlineData(3, 5, 8, -2)]
    [InlineData(int.MaxValue, 5, int.MaxValue, int.MaxValue - 5)]
    [InlineData(int.MinValue, 5, int.MinValue + 5, int.MinValue)]
    public void Amounts_add_up_and_stay_within_their_range(int a, int b, int sum, int difference)
    {
        var cash = new Cash(a);
        var other = new Cash(b);

        Assert.Equal(sum, Resource.Add(cash, other).Amount);
        Assert.Equal(difference, Resource.Subtract(cash, other).Amount);
        Assert.Equal(a, cash.Amount);
    }

    [Fact]
    public void Kinds_do_not_mix()
    {
        Assert.Equal(
            "Only matchable resources can be added.",
            Assert.Throws<ArgumentException>(() => Resource.Add(new Cash(1), new Toxin(1))).Message
        );
        Assert.Throws<ArgumentException>(() => new CharacterParts(CharacterId.Vezi, 1).Add(new CharacterParts(CharacterId.Ruror, 1)));
        Assert.Throws<ArgumentException>(() => new CharacterParts(new(), 1));
        Assert.Equal("b", Assert.Throws<ArgumentNullException>(() => new Cash(5) >= null!).ParamName);
        Assert.True(new Cash(5) != null && new Cash(5) == new Cash(5) && new Cash(5) > new Cash(4));
    }

    [Fact]
    public void Whoever_watches_is_told_the_amount_and_each_change()
    {
        var cash = new Cash(7);
        var told = new List<int>();
        using (cash.Subscribe(told.Add))
        {
            cash.Add(new Cash(0));
            cash.Add(new Cash(3));
        }
        cash.Subtract(new Cash(10));

        Assert.Equal([7, 10], told);
    }

    [Fact]
    public void Contents_match_by_what_they_grant_and_copies_stand_alone()
    {
        var item = new ContentItem(new ResourceContent(new Cash(10)), Rarity.Rare, true);
        var copy = item.Clone();
        ((Cash)((ResourceContent)copy.Content).Resource).Add(new Cash(5));

        Assert.True(item.Content.IsMatch(copy.Content));
        Assert.Equal(10, ((ResourceContent)item.Content).Resource.Amount);
        Assert.True(new CharacterContent(CharacterId.Vezi, 1).IsMatch(new CharacterContent(CharacterId.Vezi, 5)));
        Assert.False(new CharacterContent(CharacterId.Vezi, 1).IsMatch(new TemporaryCharacterContent(CharacterId.Vezi, 1)));
        Assert.True(new HealCharacterContent().IsMatch(new HealCharacterContent(0.35f)));
        Assert.False(new HealCharacterContent().IsMatch(new HealCharacterContent(0.36f)));
    }
}
