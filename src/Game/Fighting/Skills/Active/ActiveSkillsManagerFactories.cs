/*
 * Builds the skill manager of a unit and fills it through Add, first with the models of the
 * preset. For the player, the learnt skills are then decoded by id and level into further models
 * and added to the same manager.
 */
namespace Korrin.Units.CoreUnit.Skills;

public interface IActiveSkillsManagerFactory
{
    IActiveSkillsManager Create(IUnit unit, UnitPreset preset, Container container);
}

/// Gives a unit the skills of its preset.
public abstract class AbstractActiveSkillsManagerFactory : IActiveSkillsManagerFactory
{
    public virtual IActiveSkillsManager Create(IUnit unit, UnitPreset preset, Container container)
    {
        var manager = new ActiveSkillsManager(unit, container);
        foreach (var model in preset.Skills.ActiveSkills)
            manager.Add(model);
        return manager;
    }
}

public sealed class EnemyActiveSkillsManagerFactory : AbstractActiveSkillsManagerFactory;

/// The player's hero also gets the learnt skills of the hero and of its gadgets.
public sealed class PlayerActiveSkillsManagerFactory(
    IConfigProviderService configProviderService,
    ICharacterProvider characterProvider,
    ISkillProvider skillProvider
) : AbstractActiveSkillsManagerFactory
{
    private readonly UnitsSkillsDictionary? _unitsSkillsDictionary = configProviderService.Get<UnitsSkillsDictionary>();

    public override IActiveSkillsManager Create(IUnit unit, UnitPreset preset, Container container)
    {
        var manager = base.Create(unit, preset, container);
        // Without a dictionary, or a decoder for this preset, the hero has just the skills of the
        // preset.
        if (_unitsSkillsDictionary?.GetDecoder(preset)?.Decoder is not { } decoder)
            return manager;
        var character = characterProvider.Get(new(preset.Id));
        foreach (var skill in skillProvider.GetLearntSkills(character))
        foreach (var model in decoder.GetActiveSkills(skill.Id, skill.Level))
            manager.Add(model);
        return manager;
    }
}
