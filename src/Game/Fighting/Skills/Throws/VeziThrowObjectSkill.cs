/*
 * Lets the unit throw the nearest object ahead, or a pooled stone when there is none, at its first
 * target. OnUse chooses both and hands over to the base sequence, whose pickup event leads to
 * PickUp and whose flight ends in Land. Thing tells the base class what to carry, and a stone
 * takes precedence over the object found. PutAway clears both after a landing and again in
 * FinalizeSkill.
 */
namespace Korrin.Units.CoreUnit.Skills;

public sealed class VeziThrowObjectSkillModel : VeziThrowSkillModel
{
    /// The stone that he breaks out of the street when there is no object nearby.
    public PoolableElementId Stone { get; init; } = new("pavingStone");

    /// The least and greatest distance in metres of an object that he lifts without a dash.
    public Vector2 EnvironmentMinMaxDistance { get; init; }
    public override Vector2 Reach => EnvironmentMinMaxDistance;
    public EffectId? BreakEffect { get; init; }
    public SoundKey? BreakSound { get; init; }

    public override PoolableElementId? Thrown => Stone;

    public override IActiveSkill CreateSkill(IUnit unit, Container container) => container.Make<VeziThrowObjectSkill>(unit, this);
}

/// Throws the nearest object.
public sealed class VeziThrowObjectSkill(
    IUnit unit,
    VeziThrowObjectSkillModel model,
    IConfigProviderService configs,
    EffectsPoolsManger effects
) : VeziThrowSkill<VeziThrowObjectSkillModel>(unit, model, configs)
{
    private ThrowableEnvironment? _thing;
    private TriggeredPoolableElement? _stone;
    private bool _isLifted;

    protected override Transform? Thing => _stone?.Transform ?? ThingToFetch;
    protected override Transform? ThingToFetch => _thing is { IsAlive: true } ? _thing.Transform : null;

    protected override void OnUse(ButtonState buttonState)
    {
        Target = FirstTarget;
        TryInitTarget(Target);
        // Target and _thing must be set before base.OnUse, because the sequence started there
        // reads them. When _thing is null there is no dash, and PickUp takes a stone.
        _thing = Throwables.TryFindAhead(Unit, null, Data.GrabDistance, out var things)
            ? things.MinBy(thing => Vector3.DistanceSquared(thing.Transform.Position, UnitBody.Position))
            : null;
        TurnTo(Target);
        base.OnUse(buttonState);
    }

    protected override void PickUp()
    {
        // The object may have been destroyed during the dash; a stone then replaces it.
        if (_thing is { IsAlive: true })
        {
            // Physics does not move a kinematic body, so it cannot disturb the position that Carry
            // sets every frame.
            _isLifted = _thing.RigidBody.IsKinematic = true;
            _thing.SceneObject.Layer = UnitUtils.IgnoreRaycastLayer;
        }
        else
        {
            _stone = PoolsManager.Instance?.RetrieveElement<TriggeredPoolableElement>(Data.Stone);
            Unit.Animator.Effects.ShowDustEffectLand();
        }
    }

    protected override void Land()
    {
        if (Thing is { IsAlive: true } thing)
        {
            effects.ShowAt(Data.BreakEffect, thing.Position);
            GlobalAudioPlayer.PlaySFXAtPosition(Data.BreakSound, thing.Position);
        }
        _thing?.Destroy();
        PutAway();
    }

    /// An interrupted throw breaks the object where it is, with its splash damage.
    protected override void OnInterrupt()
    {
        if (Unit.IsExist && Thing is { IsAlive: true } thing)
        {
            // Read first, because Land destroys the object or returns it to the pool.
            var place = thing.Position;
            // IsSplashed leaves out Target, so without this the intended victim would get no
            // splash.
            Target = null;
            Land();
            Splash(place);
        }
        base.OnInterrupt();
    }

    protected override void FinalizeSkill()
    {
        PutAway();
        base.FinalizeSkill();
    }

    /// Removes the object if it is not broken yet.
    private void PutAway()
    {
        if (_isLifted && _thing is { IsAlive: true })
            _thing.Destroy();
        // After the first call both fields are null, so a second call does nothing.
        _stone?.ReturnToPool();
        _thing = null;
        _stone = null;
        _isLifted = false;
    }
}
