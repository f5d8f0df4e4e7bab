using System.Globalization;

namespace Korrin.UI;

/// Says in words what a reward brings besides cash.
public sealed class RewardWords(ResourcesViewSettings resources, ICharacterProvider characterProvider, ITutorialService shown)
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

    /// The first hero of a reward who trusts the player and has not been introduced yet, or null. The player may never have met them. Small
    /// amounts of trust come without a window, so the first window need not come with the first trust.
    public Introduction? Introduce(IEnumerable<IContent> reward)
    {
        var trusting = reward.OfType<ResourceContent>().Select(content => content.Resource).OfType<CharacterParts>().Where(Counts);
        if (trusting.FirstOrDefault(trust => !shown.HasEvent(IntroductionOf(trust))) is not { } first)
            return null;
        shown.AddEvent(IntroductionOf(first));
        return new(
            resources.GetIcon(first),
            Texts.Get("gift/HeardOfYou", ("hero", Texts.Get($"hero/{first.CharacterId}"))),
            Texts.Get($"hero_info/{first.CharacterId}")
        );
    }

    private static TutorialEventId IntroductionOf(CharacterParts trust) => new($"Introduced{trust.CharacterId}");

    private bool Counts(IResource resource) =>
        resource.Amount > 0
        && resource switch
        {
            Toxin => true,
            CharacterParts trust => characterProvider.GetNotTemporary().All(hero => hero.Id != trust.CharacterId),
            _ => false,
        };
}
