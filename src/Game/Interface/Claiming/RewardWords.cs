using System.Globalization;

namespace Korrin.UI;

/// Says in words what a reward brings besides cash.
public sealed class RewardWords(ResourcesViewSettings resources, ICharacterProvider characterProvider, IInventoryService inventory)
{
    /// The pink salt of a reward, and the trust of heroes who have not joined yet.
    public string Tell(IEnumerable<IContent> reward) =>
        string.Join(", ", reward.OfType<ResourceContent>().Select(content => content.Resource).Where(Counts).Select(Tell));

    public string Tell(IResource resource)
    {
        var name = resources.GetLocalization(resource)?.ResourceLabel.ToString() ?? "";
        var words = string.Create(CultureInfo.InvariantCulture, $"{Texts.Find(name)} +{resource.Amount}");
        return resource is CharacterParts trust ? $"{words} ({Texts.Find($"hero/{trust.CharacterId}")})" : words;
    }

    /// The first hero who trusts the player for the first time with this reward, or null. The player may never have met them.
    public Introduction? Introduce(IEnumerable<IContent> reward) =>
        reward.OfType<ResourceContent>().Select(content => content.Resource).OfType<CharacterParts>().FirstOrDefault(IsFirst) is { } trust
            ? new(
                resources.GetIcon(trust),
                Texts.Get("gift/HeardOfYou", ("hero", Texts.Get($"hero/{trust.CharacterId}"))),
                Texts.Get($"hero_info/{trust.CharacterId}")
            )
            : null;

    /// The reward has been paid before its window opens.
    private bool IsFirst(CharacterParts trust) => Counts(trust) && inventory.GetCharacterParts(trust.CharacterId).Amount <= trust.Amount;

    private bool Counts(IResource resource) =>
        resource.Amount > 0
        && resource switch
        {
            Toxin => true,
            CharacterParts trust => characterProvider.GetNotTemporary().All(hero => hero.Id != trust.CharacterId),
            _ => false,
        };
}
