namespace Metagame.Tests.Core;

public sealed class RewardListTests
{
    [Fact]
    public void Equal_currencies_become_one_item_behind_everything_else()
    {
        ContentItem[] items =
        [
            new(new ResourceContent(new Cash(10)), Rarity.Rare, true),
            new(new ResourceContent(new Toxin(5)), Rarity.Common, false),
            new(new CharacterContent(new("Vezi"), 1), Rarity.Epic, false),
            new(new ResourceContent(new Cash(3)), Rarity.Common, false),
        ];
        var merged = items.AppendItemsByContentType();
        Assert.IsType<CharacterContent>(merged[0].Content);
        Assert.Equal(
            [(5, Rarity.Common, false), (13, Rarity.Rare, true)],
            merged.Skip(1).Select(item => (((ResourceContent)item.Content).Resource.Amount, item.Rarity, item.IsHide))
        );
        Assert.Equal(10, ((ResourceContent)items[0].Content).Resource.Amount);
    }
}
