/*
 * Watches which allies stand within a radius of the unit and lends each a shield skill after a
 * delay. OnTick drives it all: it first updates or drops the known allies, then looks for new
 * ones. Each Ally entry holds the waiting time, the shield flag and the visual link for as long as
 * that ally stays inside. Leaving the sphere and disabling the skill both go through Drop, which
 * takes back the link and the shield.
 */
namespace Korrin.Units.CoreUnit.Skills;

public sealed class ApplyShieldModel : PassiveSkillModel
{
    public Material? SphereRangeMaterial { get; init; }

    /// Metres.
    public float Radius { get; init; }
    public required ShieldModel ShieldTemplate { get; init; }
    public required VisualLinkConfig VisualLinkConfig { get; init; }

    /// Seconds that an ally must be nearby before it gets the shield.
    public float AddShieldDelay { get; init; }

    public override IPassiveSkill CreateSkill(IUnit unit, Container container) =>
        new ApplyShieldPassiveSkill(this, unit, container.Get<IVisualLinkService>());
}

/// Gives all allies nearby a shield, and shows a link to each of them.
public sealed class ApplyShieldPassiveSkill(ApplyShieldModel model, IUnit unit, IVisualLinkService visualLinkService)
    : AbstractPassiveSkill<ApplyShieldModel>(model, unit)
{
    /// <summary>
    /// Made once per skill, with a key of its own. Two units with this skill can therefore both
    /// shield the same ally, and Drop removes only the shield that came from here.
    /// </summary>
    private readonly ShieldModel _shield = model.ShieldTemplate.Twin(Guid.NewGuid().ToString());
    private readonly List<Ally> _alliesWithinSphere = [];
    private SceneObject? _sphere;

    protected override void EnableOnUnit()
    {
        // The sphere only shows the range. Without a material none is made, and the shields work
        // all the same, because IsWithinSphere measures the distance itself.
        if (_sphere.IsAlive || Model.SphereRangeMaterial is null)
            return;
        _sphere = new("RangeSphere", Unit.Body.Transform);
        // The scale stands for the diameter: a radius of 4 gives a scale of 8.
        _sphere.Transform.LocalScale = new(2 * Model.Radius);
        _sphere.Add(
            new MeshRenderer
            {
                Mesh = Mesh.Sphere(),
                Materials = [Model.SphereRangeMaterial],
                CastsShadow = false,
            }
        );
    }

    protected override void DisableOnUnit()
    {
        foreach (var ally in _alliesWithinSphere)
            Drop(ally);
        _alliesWithinSphere.Clear();
        _sphere?.Destroy();
        _sphere = null;
    }

    protected override void OnTick(float step)
    {
        // A tick while inactive would otherwise fill the list again after DisableOnUnit has
        // cleared it.
        if (!IsActive)
            return;
        // Runs backwards because RemoveAt moves the later entries down by one, and those have been
        // visited already.
        for (var i = _alliesWithinSphere.Count - 1; i >= 0; i--)
        {
            var ally = _alliesWithinSphere[i];
            if (IsWithinSphere(ally.Unit))
                Watch(ally, step);
            else
            {
                Drop(ally);
                _alliesWithinSphere.RemoveAt(i);
            }
        }
        // New allies are added after the loop above, so their time starts at 0 and first grows on
        // the next tick. With a delay of 1 and steps of 0.25, the shield comes on the fourth tick
        // after the one that found the ally.
        foreach (var unit in Unit.CombatManager.Allies)
            if (unit != Unit && IsWithinSphere(unit) && !_alliesWithinSphere.Exists(ally => ally.Unit == unit))
                _alliesWithinSphere.Add(new(unit));
    }

    /// <summary>
    /// Compares squares, which saves a square root; an ally at exactly the radius counts as
    /// outside. An ally that dies or gains IgnoreShield fails this test too, and so loses its
    /// shield on the next tick as if it had walked away.
    /// </summary>
    private bool IsWithinSphere(IUnit unit) =>
        unit is { IsExist: true, IsActive: true }
        && !unit.HasAnyAttribute(UnitAttributesUtility.DeadAttributes)
        && !unit.HasAttribute(UnitAttributesUtility.IgnoreShield)
        && Vector3.DistanceSquared(unit.Body.Position, Unit.Body.Position) < Model.Radius * Model.Radius;

    /// The link is there as long as the shield holds and both are seen.
    private void Watch(Ally ally, float step)
    {
        ally.Near += step;
        // HasShield stays set when the shield breaks, so it is not added a second time;
        // ShieldPassiveSkill restores its own health after its timer.
        if (!ally.HasShield && ally.Near >= Model.AddShieldDelay)
        {
            ally.HasShield = true;
            ally.Unit.CombatManager.PassiveSkills?.Add(_shield);
        }
        var isSeen =
            ally.Unit.State.AbsorbHealth.CurrentValue > 0
            && !Unit.HasAttribute(UnitAttributesUtility.Invisible)
            && !ally.Unit.HasAttribute(UnitAttributesUtility.Invisible);
        if (isSeen && ally.Link is null)
            ally.Link = visualLinkService.Spawn(
                Unit.Animator.Bones.GetBone(HumanBone.Head),
                ally.Unit.Animator.Bones.GetBone(HumanBone.Chest),
                Model.VisualLinkConfig
            );
        else if (!isSeen)
            Unlink(ally);
    }

    private void Drop(Ally ally)
    {
        // The link goes first and in every case, even if the unit no longer exists. The shield is
        // taken back only from an ally that waited long enough to get it.
        Unlink(ally);
        if (ally.HasShield && ally.Unit.IsExist)
            ally.Unit.CombatManager.PassiveSkills?.Remove(_shield);
    }

    private void Unlink(Ally ally)
    {
        if (ally.Link is { } link)
            visualLinkService.Despawn(link);
        ally.Link = null;
    }

    private sealed class Ally(IUnit unit)
    {
        public IUnit Unit => unit;
        public float Near { get; set; }
        public bool HasShield { get; set; }
        public IVisualLinkData? Link { get; set; }
    }
}
