namespace Korrin.Units;

/// Now and then taunts a target that hovers or stands above its reach.
public sealed class OutOfReach(IUnit unit, IReadOnlyList<LocalizationId> calls, Func<IUiHintService?> findHints)
{
    private const string Taunt = "Taunt";
    private const int TauntVariants = 2;

    /// Metres above the enemy's own feet from which a target is out of reach.
    private const float Height = 1.5f;

    /// The least number of seconds until the first taunt.
    private const float Patience = 1.5f;
    private const float CallChance = 0.5f;
    private static readonly Vector2 BetweenTaunts = new(3, 8);
    private static readonly Vector3 AboveHead = new(0, 2.4f, 0);

    private double _showsUntil;
    private double _nextTime;
    private bool _isOutOfReach;

    /// Starts a taunt if it is time for one. Returns true while the taunt lasts.
    public bool TryShow(IUnit? target)
    {
        if (Clock.Now < _showsUntil)
            return true;
        var isOutOfReach = target is { IsExist: true } && target.Body.Position.Y - unit.Body.Position.Y > Height;
        if (isOutOfReach && !_isOutOfReach)
            _nextTime = Clock.Now + Patience + RandomUtility.GetRandom(BetweenTaunts) - BetweenTaunts.X;
        _isOutOfReach = isOutOfReach;
        if (!isOutOfReach || Clock.Now < _nextTime || !unit.CanMove)
            return false;

        unit.Movement.StopMove();
        unit.Movement.LookAtTarget(target!.Body.Transform, ignoreState: false);
        ShowOff();
        _nextTime = _showsUntil + RandomUtility.GetRandom(BetweenTaunts);
        var dice = RandomServiceProvider.GetDefault();
        if (calls.Count > 0 && dice.Value < CallChance)
        {
            var call = calls[dice.Range(0, calls.Count)];
            findHints()?.ShowBubbleMessage(unit.Body.Transform, call, new DialogueLine { Message = call }.Duration, AboveHead);
        }
        return true;
    }

    /// Plays a taunt at once, whether the target is out of reach or not.
    public void ShowOff() =>
        _showsUntil = Clock.Now + unit.Animator.SetTrigger(Taunt, RandomServiceProvider.GetDefault().Range(0, TauntVariants));
}
