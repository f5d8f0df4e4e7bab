namespace Korrin.World;

/// A coin that jumps out, falls to the ground, and then flies to its receiver.
public sealed class CoinThrower : AbstractPoolableGameObject
{
    private static readonly Layers GroundLayer = (Layers)UnitUtils.StageLayer | UnitUtils.EnvironmentLayer;

    private int _throw;

    public float GroundCheckRadius { get; init; } = 0.08f;
    public float ThrowSpeed { get; init; } = 8;
    public float ThrowAngleDegrees { get; init; } = 45;
    public float Gravity { get; init; } = 25;
    public float MaxParabolaTime { get; init; } = 5;

    /// Metres a second, each frame.
    public float HomingAcceleration { get; init; } = 60;
    public float MaxHomingSpeed { get; init; } = 25;
    public float CollectDistance { get; init; } = 0.25f;
    public float MaxHomingTime { get; init; } = 5;

    public override void Activate() => SceneObject.IsActive = true;

    public override void Deactivate()
    {
        _throw++;
        base.Deactivate();
    }

    /// True when the coin has arrived. A coin that can't reach its target in time is lost.
    public async Task<bool> ThrowAsync(IUnit target, Vector3 horizontalDirection)
    {
        var number = ++_throw;
        var (sin, cos) = MathF.SinCos(ThrowAngleDegrees * MathF.PI / 180);
        var velocity = (horizontalDirection * cos + Vector3.Up * sin) * ThrowSpeed;
        for (var time = 0f; time < MaxParabolaTime; time += Clock.Delta)
        {
            velocity += Vector3.Down * (Gravity * Clock.Delta);
            if (Lands(velocity * Clock.Delta))
                break;
            await Wait.Frame;
            if (!IsThrown())
                return false;
        }

        var speed = 0f;
        var aim = target.Body.ColliderCenter;
        for (var time = 0f; time < MaxHomingTime; time += Clock.Delta)
        {
            if (!target.IsExist)
                return false;
            // The coin gets faster up to its maximum speed. The target's own movement is added, so it always catches up.
            speed = MathF.Min(speed + HomingAcceleration, MaxHomingSpeed);
            var before = aim;
            var now = target.Body.ColliderCenter;
            var way = now - Transform.Position;
            var step = speed * Clock.Delta + Vector3.Distance(before, now);
            if (way.Length() <= CollectDistance + step)
                return true;
            Transform.Position += way.Normalized * step;
            aim = now;
            await Wait.Frame;
            if (!IsThrown())
                return false;
        }
        return false;

        bool IsThrown() => this.IsAlive && number == _throw;
    }

    private bool Lands(Vector3 step)
    {
        var length = step.Length();
        var lands =
            length > 1e-6f
            && Physics.Sweep(Shape.Sphere(GroundCheckRadius), new Ray(Transform.Position, step / length), length, GroundLayer, out _);
        if (!lands)
            Transform.Position += step;
        return lands;
    }
}
