/*
 * Holds the animation numbers of one style and hands out its special idles in turn.
 */
namespace Korrin.Units.Animation;

/// How a unit stands and walks, and its idle animations.
public sealed class UnitAnimationsStyle
{
    private readonly int[] _specialIdleSet;
    private int _next;

    public UnitAnimationsStyle(int idle, int specialIdle, int moveStyle, UnitAnimationStyleType styleType)
        : this(idle, [specialIdle], moveStyle, styleType) { }

    public UnitAnimationsStyle(int idle, int[] specialIdleSet, int moveStyle, UnitAnimationStyleType styleType)
    {
        Idle = idle;
        MoveStyle = moveStyle;
        StyleType = styleType;
        _specialIdleSet = specialIdleSet;
        // A set that merely repeats the plain idle counts as having none: idle 3 with [3] gives
        // false, with [3, 5] true.
        HasSpecialIdle = specialIdleSet.Any(special => special != idle);
        // The random start lets units with the same set begin with different animations.
        _next = specialIdleSet.Length == 0 ? 0 : RandomServiceProvider.GetDefault().Range(0, specialIdleSet.Length);
    }

    public int Idle { get; }
    public int MoveStyle { get; }
    public UnitAnimationStyleType StyleType { get; }
    public bool HasSpecialIdle { get; }

    /// The next special idle animation. They are used in turn.
    public int TakeSpecialIdle()
    {
        if (_specialIdleSet.Length == 0)
            return Idle;
        var special = _specialIdleSet[_next];
        // Wraps to the start: with three numbers and _next at 2, the calls use places 2, 0, 1.
        _next = (_next + 1) % _specialIdleSet.Length;
        return special;
    }
}
