/*
 * Builds the indexes of the skills dictionary, then registers the managers for active and passive
 * skills and the skill analytics.
 */
namespace Korrin.Units.CoreUnit.Skills;

public static class SkillsBindingUtility
{
    public static void BindSkills(Container container)
    {
        // Find looks the dictionary up while binding is still going on, so it must be bound
        // earlier. If the result is null, this step is skipped.
        container.Find<UnitsSkillsDictionary>()?.BuildIndexes();
        container.Bind<PlayerActiveSkillsManagerFactory>();
        container.Bind<EnemyActiveSkillsManagerFactory>();
        container.Bind<PlayerPassiveSkillsManagerFactory>();
        container.Bind<CompanionPassiveSkillsManagerFactory>();
        container.Bind<EnemyPassiveSkillsManagerFactory>();
        container.Bind<SkillDecoderProvider>();
        container.Bind<SkillAnalyticsProvider>();
        container.Bind<SkillAnalyticsService>();
        container.Bind<SkillUseMetrics>();
    }
}
