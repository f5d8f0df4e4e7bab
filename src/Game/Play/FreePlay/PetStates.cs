namespace Korrin.Session.Pets;

/// The behaviour of a small companion. Its own time goes on while the game is paused.
internal abstract class PetAbstractState(Pet pet) : AbstractState
{
    private float _sinceAnimation;

    protected Pet Pet => pet;
    protected PetKeepDistanceConfig Config => pet.KeepDistance;

    public override void Enter() => _sinceAnimation = 0;

    protected void AnimateNowAndThen()
    {
        _sinceAnimation += Clock.RealDelta;
        if (_sinceAnimation < Config.AnimationTriggerInterval || Pet.RandomAnimations.Count == 0)
            return;
        _sinceAnimation = 0;
        Pet.RandomAnimations[Pet.Dice.Next(Pet.RandomAnimations.Count)].Run();
    }
}

/// Hovers near one shoulder and changes to the other from time to time.
internal sealed class PetKeepDistanceState(Pet pet) : PetAbstractState(pet)
{
    private Vector3 _at;
    private Vector3 _drift;
    private Quaternion _turn;
    private float _sinceDrift;
    private float _sinceShoulder;
    private bool _isLeft;

    public override void Enter()
    {
        base.Enter();
        _at = Pet.Body.Position;
        _turn = Pet.Body.Rotation;
        _sinceDrift = 0;
        _sinceShoulder = 0;
        _isLeft = false;
        Drift();
    }

    public override void OnUpdate()
    {
        var delta = Clock.RealDelta;
        _sinceDrift += delta;
        _sinceShoulder += delta;
        if (_sinceShoulder >= Config.SwitchShoulderInterval)
        {
            _sinceShoulder = 0;
            if (Pet.Dice.NextSingle() > 0.5f)
            {
                _isLeft = !_isLeft;
                Drift();
            }
        }
        if (_sinceDrift >= Config.TargetChangeInterval)
            Drift();
        AnimateNowAndThen();

        var goal = Pet.Target.ToWorld((_isLeft ? Config.LeftShoulderBase : Config.RightShoulderBase) + _drift);
        var way = goal - _at;
        var speed = Config.MaxMoveSpeed * (way.Length() / Config.MaxDistance).Clamped01;
        _at += way.AtMost(speed * delta);
        if (way.Flat.HasLength)
            _turn = Quaternion.Slerp(_turn, Quaternion.Look(way.Flat), (delta * Config.RotationSmooth).Clamped01);
        Pet.Body.Place = new(_at, _turn);
    }

    private void Drift()
    {
        _sinceDrift = 0;
        var away = Pet.Dice.NextSingle() * Config.HoverRadius;
        var turn = Pet.Dice.NextSingle() * MathF.Tau;
        _drift = new(MathF.Cos(turn) * away, Config.HoverHeight + Pet.Dice.NextSingle() * Config.HoverRadius, MathF.Sin(turn) * away);
    }
}

/// Disappears in a puff of smoke, and comes back in another.
internal sealed class PetAfraidState(Pet pet) : PetAbstractState(pet)
{
    public override void Enter()
    {
        base.Enter();
        Pet.Puff();
        Pet.Body.SceneObject.IsActive = false;
    }

    public override void Exit()
    {
        Pet.Body.Position = Pet.Target.ToWorld(
            (Pet.Dice.NextSingle() > 0.5f ? Config.RightShoulderBase : Config.LeftShoulderBase) + Vector3.Up * Config.HoverHeight
        );
        Pet.Puff();
        Pet.Body.SceneObject.IsActive = true;
    }
}

/// Sits at the right shoulder while the game is paused.
internal sealed class PetStayAtPointState(Pet pet) : PetAbstractState(pet)
{
    public override void Enter()
    {
        base.Enter();
        Pet.TrailRenderer?.Emits = false;
    }

    public override void Exit() => Pet.TrailRenderer?.Emits = true;

    public override void OnUpdate()
    {
        Pet.Body.Place = new(Pet.Target.ToWorld(Config.RightShoulderBase + Vector3.Up * (Config.HoverHeight / 2)), Pet.Target.Rotation);
        AnimateNowAndThen();
    }
}
