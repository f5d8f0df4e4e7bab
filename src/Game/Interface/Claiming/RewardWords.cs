using System.Globalization;

namespace Korrin.UI;

/// Says in words what a reward brings besides cash.
public sealed class RewardWords(ResourcesViewSettings resources, ICharacterProvider characterProvider)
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

    private bool Counts(IResource resource) =>
        resource.Amount > 0
        && resource switch
        {
            Toxin => true,
            CharacterParts trust => characterProvider.GetNotTemporary().All(hero => hero.Id != trust.CharacterId),
            _ => false,
        };
}
