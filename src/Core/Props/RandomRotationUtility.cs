namespace Utility;

/// Turns about random axes, different for each copy.
public sealed class RandomRotationUtility : SceneComponent
{
    private Vector3 _randomRotation;

    /// The fastest turn about each axis, in degrees a second.
    public float Speed { get; init; }

    protected override void OnEnabled() => _randomRotation = new(Dice.NextSingle(), Dice.NextSingle(), Dice.NextSingle());

    protected override void OnFrame() => Transform.Turn(_randomRotation * Speed * Clock.Delta);
}
