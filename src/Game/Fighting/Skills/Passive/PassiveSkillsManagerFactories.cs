/*
 * Builds a unit's passive skill manager and fills it with the skills that the unit starts with.
 * The base factory adds those of the preset; LearntPassiveSkillsManagerFactory then adds the
 * learnt ones, and its two subclasses only supply the hero's id. The manager is returned before
 * its Initialize has run, so the skills are added here but not yet activated.
 */
namespace Korrin.Units.CoreUnit.Skills;

public interface IPassiveSkillsManagerFactory
{
    IPassiveSkillsManager Create(IUnit unit, UnitPreset preset, Container container);
}

/// Gives a unit the skills of its preset.
public abstract class AbstractPassiveSkillsManagerFactory : IPassiveSkillsManagerFactory
{
    public virtual IPassiveSkillsManager Create(IUnit unit, UnitPreset preset, Container container)
    {
        var manager = new PassiveSkillsManager(unit, container);
        foreach (var model in preset.Skills.PassiveSkills)
            manager.Add(model);
        return manager;
    }
}

/// <summary>
/// Enemies get the skills of their preset and nothing more.
/// </summary>
public sealed class EnemyPassiveSkillsManagerFactory : AbstractPassiveSkillsManagerFactory;

/// Units that represent a hero also get the learnt skills of the hero and of its gadgets.
public abstract class LearntPassiveSkillsManagerFactory(
    IConfigProviderService configProviderService,
    ICharacterProvider characterProvider,
    ISkillProvider skillProvider
) : AbstractPassiveSkillsManagerFactory
{
    private readonly UnitsSkillsDictionary? _unitsSkillsDictionary = configProviderService.Get<UnitsSkillsDictionary>();

    public override IPassiveSkillsManager Create(IUnit unit, UnitPreset preset, Container container)
    {
        // The preset's skills come first. As Add keeps an existing skill with the same key, a
        // learnt model does not replace a preset one.
        var manager = base.Create(unit, preset, container);
        // A missing hero, dictionary, entry or decoder each leaves the unit with its preset's
        // skills alone. The dictionary is keyed by unit, so the hero's id is converted through its
        // text.
        if (
            GetCharacterId(preset) is not { } id
            || _unitsSkillsDictionary?.GetDecoder(new UnitId(id.ToString()))?.Decoder is not { } decoder
        )
            return manager;
        var character = characterProvider.Get(id);
        // One learnt skill can yield several models, depending on its level, and each is added
        // separately.
        foreach (var skill in skillProvider.GetLearntSkills(character))
        foreach (var model in decoder.GetPassiveSkills(skill.Id, skill.Level))
            manager.Add(model);
        return manager;
    }

    /// The hero that the unit represents; null for units outside the squad.
    protected abstract CharacterId? GetCharacterId(UnitPreset preset);
}

public sealed class PlayerPassiveSkillsManagerFactory(
    IConfigProviderService configProviderService,
    ICharacterProvider characterProvider,
    ISkillProvider skillProvider
) : LearntPassiveSkillsManagerFactory(configProviderService, characterProvider, skillProvider)
{
    /// <summary>
    /// The id of a player's preset serves directly as the hero's id, so this does not return null.
    /// </summary>
    protected override CharacterId? GetCharacterId(UnitPreset preset) => new(preset.Id);
}

public sealed class CompanionPassiveSkillsManagerFactory(
    IConfigProviderService configProviderService,
    ICharacterProvider characterProvider,
    ISkillProvider skillProvider,
    IHeroTeamConfiguration heroTeamConfiguration
) : LearntPassiveSkillsManagerFactory(configProviderService, characterProvider, skillProvider)
{
    /// <summary>
    /// The team configuration maps the preset to a hero; on null the companion keeps only the
    /// preset's skills.
    /// </summary>
    protected override CharacterId? GetCharacterId(UnitPreset preset) => heroTeamConfiguration.GetCharacterId(preset);
}
