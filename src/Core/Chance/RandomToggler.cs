namespace DefaultUtils;

/// A value that now and then becomes one of its variants for a while, and then the usual one again.
public sealed class RandomToggler<T>(T defaultValue, IReadOnlyList<RandomToggler<T>.PossibleValue<T>> possibleVariants)
{
    private double _toggleCompleteTime;
    private T? _toggledValue;

    public T Current => Clock.Now < _toggleCompleteTime ? _toggledValue! : defaultValue;

    public void ToggleRandom()
    {
        if (!TryGetRandom(out var variant))
            return;
        _toggledValue = variant.Value;
        _toggleCompleteTime = Clock.Now + variant.SelectDuration;
    }

    public void Reset() => _toggleCompleteTime = 0;

    public bool TryGetRandom(out PossibleValue<T> random)
    {
        random = default;
        if (possibleVariants.Count == 0)
            return false;
        random = possibleVariants.SelectWeightedRandom(variant => variant.SelectWeight);
        return true;
    }

    /// A variant, how often it is chosen and how many seconds it then stays.
    public readonly record struct PossibleValue<K>(K Value, float SelectWeight, float SelectDuration);
}
