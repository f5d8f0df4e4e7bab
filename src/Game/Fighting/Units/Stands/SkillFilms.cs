namespace Korrin.Units;

/// Finds the film of a skill.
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
        // What only makes a gadget better is seen by the gadget.
        return Find(id, name)
            ?? Find(id, name[..Math.Max(0, name.LastIndexOf('_'))])
            // What the hero has always known, by what its button does.
            ?? SkillFilm.Of(own.Where(model => model.SkillFamily == button))
            // What makes the hero better, by the hero's own blows.
            ?? own.Select(model => SkillFilm.Of([model])).FirstOrDefault(film => film is { IsBlow: true });
    }

    private SkillFilm? Find(UnitId hero, string skill) =>
        skills.GetDecoder(hero)?.Decoder is { } decoder && skill.Length > 0 ? SkillFilm.Of(decoder.GetActiveSkills(new(skill), 1)) : null;
}
