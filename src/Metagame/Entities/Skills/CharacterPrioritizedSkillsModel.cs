namespace Korrin.Common.Metagame.Entities;

/// Chooses skills that would suit the player next.
public interface ICharacterPrioritizedSkillsModel
{
    IReadOnlyList<Skill> GetAvailablePrioritizedSkills(CharacterSet characterSet, int skillCount);

    /// Whether there is any to choose.
    bool HasAvailableSkill { get; }
}

/// The skills that heroes should learn next, whatever cash the player has: neither the cheapest nor the dearest, in a random order that
/// stays the same on this device until a skill is learnt. Skills that were announced to the player come first. Lent heroes get none,
/// because they leave with what they have learnt.
public sealed class CharacterPrioritizedSkillsModel(
    ICharacterSkillTreeModel skillTree,
    ICharacterProvider characterProvider,
    IDeviceIdProvider deviceIdProvider
) : ICharacterPrioritizedSkillsModel
{
    private const int Cheapest = 50;
    private const int Dearest = 15000;

    private static readonly IComparer<IPrice?> ByPrice = PriceComparerFactory.Create(SortOrder.Ascending);

    public bool HasAvailableSkill => Candidates.Any();

    private IEnumerable<Skill> Candidates =>
        characterProvider
            .GetNotTemporary()
            .SelectMany(hero => skillTree.GetAllSkills(hero.Id).Where(skill => skillTree.CanObtainSkill(hero.Id, skill.Id)))
            .Where(skill => CashOf(skill) is >= Cheapest and <= Dearest);

    public IReadOnlyList<Skill> GetAvailablePrioritizedSkills(CharacterSet characterSet, int skillCount)
    {
        AssertUtils.NotNull(characterSet, nameof(characterSet));
        var candidates = Candidates.OrderBy(skill => skill.LevelUpPrice, ByPrice).ToList();
        if (candidates.Count == 0)
            return [];
        var seed = Guid.Parse(deviceIdProvider.Get()).GetHashCode();
        var byLuck = candidates.Shuffle(RandomServiceProvider.Create(seed));
        var promised = characterSet.PromisedSkills.Select(id => byLuck.FirstOrDefault(skill => skill.Id == id)).OfType<Skill>();
        return [.. promised.Union(byLuck).Take(skillCount)];
    }

    private static int CashOf(Skill skill) => (skill.LevelUpPrice as ResourcePrice)?.FindResource<Cash>()?.Amount ?? 0;
}
