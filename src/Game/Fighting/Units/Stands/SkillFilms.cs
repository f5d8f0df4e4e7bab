namespace Korrin.Units;

/// Finds the demonstration of a skill.
public sealed class SkillFilms(
    UnitsSkillsDictionary skills,
    IUnitsDatabase units,
    ISkillProvider provider,
    ICharacterConfiguration characterConfiguration
)
{
    /// The films of all skills that a hero brings along.
    public IReadOnlyList<SkillFilm> Of(CharacterId hero) =>
        [.. characterConfiguration.GetDefaultSkills(hero).Select(skill => Of(hero, skill)).OfType<SkillFilm>()];

    public SkillFilm? Of(CharacterId hero, SkillId skill)
    {
        var id = new UnitId(hero.ToString());
        var name = skill.ToString()!;
        var own = units.Get(id).Skills.ActiveSkills;
        var button = provider.Get(skill).ComboSequence is [{ IconId: { } key }, ..] ? key.ToString() : null;
        // A skill that only improves a gadget is shown by the gadget itself.
        return Find(id, name)
            ?? Find(id, name[..Math.Max(0, name.LastIndexOf('_'))])
            // Skills that the hero has from the start are found by the family of their button.
            ?? SkillFilm.Of(own.Where(model => model.SkillFamily == button))
            // Skills that improve the hero are shown by one of the hero's own attacks.
            ?? own.Select(model => SkillFilm.Of([model])).FirstOrDefault(film => film is { IsBlow: true });
    }

    private SkillFilm? Find(UnitId hero, string skill) =>
        skills.GetDecoder(hero)?.Decoder is { } decoder && skill.Length > 0 ? SkillFilm.Of(decoder.GetActiveSkills(new(skill), 1)) : null;
}
