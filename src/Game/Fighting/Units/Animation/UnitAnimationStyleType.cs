/*
 * Selects the slot, relaxed or battle, in which UnitAnimator.SetStyles keeps a style.
 */
namespace Korrin.Units.Animation;

public enum UnitAnimationStyleType
{
    Relax = 0,
    Battle = 1,
}
