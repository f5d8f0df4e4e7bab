/*
 * Extension methods with which reactions stop, turn, push and move a unit, find the floor below it
 * and place effects on it. ComeDown and GoTo both build a path function and leave the timing to
 * MoveInTime, which advances once a frame and ends early if the unit no longer exists. Both read
 * their starting point when they are called, not when the routine first runs.
 */
namespace Korrin.Units.CoreUnit.Combat;

/// Shared code of reactions that move a unit.
internal static class ReactionMoves
{
    private const float FloorReach = 20;

    /// Stops the unit's movement, and lets other units pass through it.
    public static void StopAndLetPass(this IUnit unit)
    {
        // A unit whose body is gone keeps its layer and its movement state.
        if (!unit.Body.IsExist)
            return;
        if (unit.HasAttribute(UnitAttributesUtility.Dying))
            unit.UseTransparentLayer();
        else
            unit.UseSkillLayer();
        unit.Movement.StopMove();
    }

    public static void RestoreLayerUnless(this IUnit unit, UnitAttribute attribute)
    {
        if (!unit.HasAttribute(attribute))
            unit.RestoreLayer();
    }

    /// Turns the unit's body and skin to the attacker.
    public static void Face(this IUnit unit, IUnit attacker)
    {
        var direction = (attacker.Body.Position - unit.Body.Position).Flat;
        // With the attacker straight above or at the same spot there is no flat direction to
        // normalize, so the unit keeps its heading.
        if (direction.HasLength)
            unit.Body.Forward = direction.Normalized;
        unit.StraightenSkin();
    }

    public static void StraightenSkin(this IUnit unit)
    {
        if (unit.Animator?.SkinTransform is { } skin)
            skin.LocalRotation = Quaternion.Identity;
    }

    public static void Push(this IUnitBody body, Vector3 velocity)
    {
        // Replaces the velocity instead of adding to it.
        body.Velocity = velocity;
        body.ApplyVelocity(Clock.Delta);
    }

    /// <summary>
    /// The ray starts at the collider's centre, not at the feet, so FloorReach includes that
    /// distance. Without a hit, height is 0.
    /// </summary>
    public static bool TryFindFloor(this IUnit unit, Layers layers, out float height)
    {
        var isFound = Physics.Cast(new(unit.Body.ColliderCenter, Vector3.Down), FloorReach, layers, out var hit);
        height = isFound ? hit.Point.Y : 0;
        return isFound;
    }

    /// <summary>
    /// Drops the result of the search, so a returned 0 can mean a floor at 0 or none within reach.
    /// </summary>
    public static float FloorHeight(this IUnit unit)
    {
        unit.TryFindFloor(unit.Movement.Settings.WalkableLayer, out var height);
        return height;
    }

    /// Moves the unit straight down to a height, without collisions.
    public static Routine ComeDown(this IUnit unit, float height, float duration)
    {
        var from = unit.Body.Position.Y;
        return MoveInTime(unit, duration, share => unit.Body.Position with { Y = float.Blend(from, height, share) });
    }

    public static Routine GoTo(this IUnit unit, Vector3 target, float duration)
    {
        var from = unit.Body.Position;
        return MoveInTime(unit, duration, share => Vector3.Blend(from, target, share));
    }

    public static void ShowAt(this EffectsPoolsManger effects, EffectId effect, Vector3 position) =>
        effects.RetrieveElement<EffectPoolableElement, Vector3>(
            effect,
            position,
            static (element, position) =>
            {
                // Detached first, because a pooled element may still hang on the transform of an
                // earlier use.
                element.Transform.AttachTo(null);
                element.Transform.Position = position;
            }
        );

    /// Attaches an effect to the unit's skin at a share of its height. Returns null without an effect.
    public static EffectPoolableElement? Attach(this EffectsPoolsManger effects, EffectId? effect, IUnit unit, float share = 0.5f) =>
        unit.Animator?.SkinTransform is { } skin ? effects.Attach(effect, skin, Vector3.Up * (unit.Body.Height * share)) : null;

    public static EffectPoolableElement? Attach(this EffectsPoolsManger effects, EffectId? effect, Transform to, Vector3 at) =>
        effects.RetrieveElement<EffectPoolableElement, (Transform To, Vector3 At)>(
            effect,
            (to, at),
            static (element, place) => element.Transform.AttachTo(place.To, Place.At(place.At))
        );

    /// <summary>
    /// The share can pass 1 on the last step: with a duration of 0.5 and frames of 0.2 seconds, way
    /// gets 0.4, 0.8 and 1.2.
    /// </summary>
    private static Routine MoveInTime(IUnit unit, float duration, Func<float, Vector3> way)
    {
        for (var elapsed = 0f; unit.IsExist; )
        {
            elapsed += Clock.Delta;
            // A duration of 0 or less gives 1 at once, so the whole move takes a single step and
            // no division by zero occurs.
            var share = duration > 0 ? elapsed / duration : 1;
            unit.Body.ForceMoveTo(way(share));
            if (share >= 1)
                yield break;
            yield return Wait.Frame;
        }
    }
}
