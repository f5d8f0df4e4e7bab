namespace Korrin.Units;

/// The enemies of one mission or camp that belong together.
public sealed class EnemyGroupId(string? value = "") : StringEntityId<EnemyGroupId>(value)
{
    public static explicit operator EnemyGroupId(MissionEnvironmentId id) => new(id);
}
