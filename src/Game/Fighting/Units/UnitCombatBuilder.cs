/*
 * Assembles the combat parts of a unit and hands them to its CombatManager in one call. The unit's
 * team decides which factories and which task manager are used. The active skills come first,
 * because the task manager is built on them.
 */
namespace Korrin.Units;

/// Gives a unit its skills and its reactions to hits.
public sealed class UnitCombatBuilder(
    Container container,
    UnitsSkillsDictionary unitsSkills,
    IUnitReactionsFactory unitReactionsFactory,
    IDamageHandlerService damageHandlerService,
    IDamageSenderService damageSenderService
)
{
    public void Build(AbstractUnit unit, UnitPreset preset)
    {
        var isPlayer = unit.Team == UnitTeam.Player;
        // Every team but the player's gets the enemy kind of active skills and tasks, while the
        // passive skills below tell more teams apart: neutral units fall into the companion case
        // there.
        IActiveSkillsManagerFactory factory = isPlayer
            ? container.Get<PlayerActiveSkillsManagerFactory>()
            : container.Get<EnemyActiveSkillsManagerFactory>();
        var skills = factory.Create(unit, preset, container);
        IPassiveSkillsManagerFactory passiveFactory = unit.Team switch
        {
            UnitTeam.Player => container.Get<PlayerPassiveSkillsManagerFactory>(),
            UnitTeam.Enemy => container.Get<EnemyPassiveSkillsManagerFactory>(),
            _ => container.Get<CompanionPassiveSkillsManagerFactory>(),
        };
        var passiveSkills = passiveFactory.Create(unit, preset, container);
        var counterReactions = new CounterReactionsManager(unit);
        // A preset without counter reactions leaves the manager empty.
        foreach (var reaction in preset.Skills.CounterReactions?.CounterReactions ?? [])
            counterReactions.Add(reaction);

        ISkillTaskManager tasks = isPlayer
            ? new PlayerSkillTaskManager(unit, skills, preset.Skills.ActiveSkills, unitsSkills.GetDecoder(preset)?.ActiveSkillsSequence)
            : new EnemySkillTaskManager(unit, skills, preset.Skills.ActiveSkills);
        ((CombatManager)unit.CombatManager).Build(
            new UnitReactionManager(unitReactionsFactory, unit),
            skills,
            passiveSkills,
            counterReactions,
            tasks,
            damageHandlerService,
            damageSenderService
        );
    }
}
