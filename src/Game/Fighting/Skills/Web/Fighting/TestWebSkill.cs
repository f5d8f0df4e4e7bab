/*
 * Shoots one thread for each configured entry, waits and cleans up. SkillSequence makes an anchor
 * as the target of each thread and stores both in _webs. FinalizeSkill destroys them, empties the
 * list for the next use and takes back the ForceMoving attribute.
 */
namespace Korrin.Units.CoreUnit.Skills;

/// A skill for testing threads.
public sealed class TestWebSkillModel : ActiveSkillModel
{
    public IReadOnlyList<TestWebConfig> WebList { get; init; } = [];

    /// Seconds.
    public float DespawnDelay { get; init; }

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<TestWebSkill>(unit, this);

    public sealed record TestWebConfig
    {
        public HumanBone SpawnBone { get; init; }

        /// Metres ahead.
        public float Distance { get; init; }

        /// Seconds.
        public float SpawnDuration { get; init; }
    }
}

/// Shoots threads straight ahead and removes them again.
public sealed class TestWebSkill(IUnit unit, TestWebSkillModel data, IConfigProviderService configProviderService, IWebSpawner webSpawner)
    : AbstractActiveSkill<TestWebSkillModel>(unit, data, configProviderService)
{
    private readonly List<(IWebRenderer Web, Transform Anchor)> _webs = [];

    protected override Routine SkillSequence()
    {
        Unit.State.Attributes.TryApply(UnitAttributesUtility.ForceMoving);
        foreach (var config in Data.WebList)
        {
            var anchor = WebShots.CreateAnchor(
                "TestWebTarget",
                Unit.Animator.Bones.GetBone(config.SpawnBone).Position + UnitBody.Forward * config.Distance
            );
            var web = Unit.ShootWeb(webSpawner, config.SpawnBone, anchor);
            web.LetGoOnArrival(Data.DespawnDelay);
            _webs.Add((web, anchor));
        }
        // Waits for the longest configured duration plus the delay: 0.2 and 0.5 with a delay of 1
        // give 1.5 seconds. DefaultIfEmpty makes an empty list count as 0, where Max alone would
        // throw.
        yield return Wait.Seconds(Data.WebList.Select(config => config.SpawnDuration).DefaultIfEmpty().Max() + Data.DespawnDelay);
    }

    protected override void FinalizeSkill()
    {
        Unit.State.Attributes.TryRemove(UnitAttributesUtility.ForceMoving);
        foreach (var (web, anchor) in _webs)
        {
            web.Destroy();
            anchor.SceneObject.Destroy();
        }
        _webs.Clear();
    }
}
