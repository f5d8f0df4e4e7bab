/*
 * Keeps a unit's attributes twice, as flags by index for quick lookups and as a list in order of
 * application; Set alters both together. The methods that apply or remove attributes first update
 * the owners, then call Change, which skips whatever is already right or still owned. If a
 * condition reads one of the attributes, Recalculate settles the calculated ones; either way a
 * change ends in a single Tell. Subscribers of single attributes are called earlier, from Set, and
 * muting does not affect them.
 */
using R3;

namespace Korrin.Units.CoreUnit;

/// Stores a unit's attributes, including the calculated ones.
public sealed class UnitAttributesState : IUnitAttributesState
{
    // Calculated attributes that depend on each other settle in a few rounds. More rounds mean that two of them keep changing each other.
    private const int MostRounds = 32;

    private readonly ICalculatedUnitAttributeCondition[] _calculated;
    /// <summary>
    /// Attributes named by the conditions, collected once in the constructor. A condition must list
    /// everything it reads, or a change of it starts no recalculation.
    /// </summary>
    private readonly HashSet<UnitAttribute> _readByCalculated = [];
    private readonly List<UnitAttribute> _held = [];

    // The owners of attributes; null for one that was also applied without an owner.
    private readonly List<(object? Owner, UnitAttribute Attribute)> _owners = [];

    // Whether the unit has an attribute, by its index.
    private bool[] _isHeld = new bool[128];
    /// <summary>
    /// An entry is made at the first subscription to its attribute. The array is as long as
    /// _isHeld, so one check of the index covers both.
    /// </summary>
    private ReactiveProperty<bool>?[] _watched = new ReactiveProperty<bool>?[128];
    private bool _isMuted;

    public UnitAttributesState(ICalculatedUnitAttributeCondition[] dynamicallyCalculatedAttributes)
    {
        _calculated = dynamicallyCalculatedAttributes;
        foreach (var entry in _calculated)
            _readByCalculated.UnionWith(entry.AttributesInCondition);
        Recalculate();
    }

    public event AttributesChanged? OnAttributesChanged;

    public IReadOnlyList<UnitAttribute> Attributes => _held;

    public bool Has(UnitAttribute attribute) => attribute.Index < _isHeld.Length && _isHeld[attribute.Index];

    public bool HasAny(IReadOnlyList<UnitAttribute> attributes)
    {
        for (var i = 0; i < attributes.Count; i++)
            if (Has(attributes[i]))
                return true;
        return false;
    }

    public void TryApply(UnitAttribute attribute)
    {
        // Example: after Hold(a, X), TryApply(X) adds an entry without an owner, so Release(a)
        // leaves X in place until TryRemove(X).
        Share(attribute);
        Change(attribute, true);
    }

    public void TryApply(IReadOnlyList<UnitAttribute> attributes)
    {
        for (var i = 0; i < attributes.Count; i++)
            Share(attributes[i]);
        Change(attributes, true);
    }

    public void TryRemove(UnitAttribute attribute)
    {
        // Must come first, since an entry without an owner also counts as owned and would block
        // the removal.
        _owners.Remove((null, attribute));
        Change(attribute, false);
    }

    public void TryRemove(IReadOnlyList<UnitAttribute> attributes)
    {
        for (var i = 0; i < attributes.Count; i++)
            _owners.Remove((null, attributes[i]));
        Change(attributes, false);
    }

    public void Strip(IReadOnlyList<UnitAttribute> attributes)
    {
        _owners.RemoveAll(one => attributes.Contains(one.Attribute));
        Change(attributes, false);
    }

    public void Hold(object owner, UnitAttribute attribute) => Hold(owner, [attribute]);

    public void Hold(object owner, IReadOnlyList<UnitAttribute> attributes)
    {
        foreach (var attribute in attributes)
        {
            // Records that the attribute was there before its first owner; otherwise Release would
            // take it away too.
            if (Has(attribute) && !IsOwned(attribute))
                AddOwner(null, attribute);
            AddOwner(owner, attribute);
        }
        Change(attributes, true);
    }

    public void Release(object owner)
    {
        // Owners are compared by reference, so this must be the same object that was passed to
        // Hold.
        UnitAttribute[] owned = [.. _owners.Where(one => one.Owner == owner).Select(one => one.Attribute)];
        _owners.RemoveAll(one => one.Owner == owner);
        Change(owned, false);
    }

    public IDisposable Subscribe(UnitAttribute attribute, Action<bool> action)
    {
        MakeRoomFor(attribute);
        return (_watched[attribute.Index] ??= new(Has(attribute))).Subscribe(action);
    }

    public void SubscribeToAnyChange(IReadOnlyList<UnitAttribute> attributes, Action<bool> action, ICollection<IDisposable> disposables)
    {
        // The action gets the state of one attribute, not of the group, and runs at once for each:
        // three attributes, three calls.
        foreach (var attribute in attributes)
            disposables.Add(Subscribe(attribute, action));
    }

    public void MuteEvents() => _isMuted = true;

    public void Reset()
    {
        _isMuted = true;
        // From here on, IsOwned is true only for attributes with a real owner.
        _owners.RemoveAll(one => one.Owner is null);
        foreach (var attribute in _held.ToArray())
            if (!IsOwned(attribute))
                Set(attribute, false);
        foreach (var (_, attribute) in _owners.ToArray())
            if (!Has(attribute))
                Set(attribute, true);
        // Brings back calculated attributes that the first loop removed although their conditions
        // are still met.
        Recalculate();
        // This also ends an earlier MuteEvents.
        _isMuted = false;
    }

    /// Names between bars: |InAir|Falling|
    public override string ToString() => "|" + string.Concat(_held.Select(attribute => attribute + "|"));

    private void Change(UnitAttribute attribute, bool isHeld)
    {
        if (IsAlready(attribute, isHeld))
            return;
        Set(attribute, isHeld);
        if (_readByCalculated.Contains(attribute))
            Recalculate();
        else
            Tell();
    }

    private void Change(IReadOnlyList<UnitAttribute> attributes, bool isHeld)
    {
        var hasChanged = false;
        var isRead = false;
        for (var i = 0; i < attributes.Count; i++)
        {
            isRead |= _readByCalculated.Contains(attributes[i]);
            if (IsAlready(attributes[i], isHeld))
                continue;
            Set(attributes[i], isHeld);
            hasChanged = true;
        }
        if (!hasChanged)
            return;
        if (isRead)
            Recalculate();
        else
            Tell();
    }

    /// Whether there is nothing to change. An attribute that somebody still holds stays.
    private bool IsAlready(UnitAttribute attribute, bool isHeld) => Has(attribute) == isHeld || !isHeld && IsOwned(attribute);

    private bool IsOwned(UnitAttribute attribute)
    {
        for (var i = 0; i < _owners.Count; i++)
            if (_owners[i].Attribute.Equals(attribute))
                return true;
        return false;
    }

    private void AddOwner(object? owner, UnitAttribute attribute)
    {
        if (!_owners.Contains((owner, attribute)))
            _owners.Add((owner, attribute));
    }

    /// Remembers that an attribute with owners was also applied without one.
    private void Share(UnitAttribute attribute)
    {
        if (Has(attribute) && IsOwned(attribute))
            AddOwner(null, attribute);
    }

    /// Sets one attribute. Its own subscribers are called before the list changes.
    private void Set(UnitAttribute attribute, bool isHeld)
    {
        MakeRoomFor(attribute);
        // The flag changes first, so a subscriber that calls Has sees the new state while
        // Attributes still shows the old one.
        _isHeld[attribute.Index] = isHeld;
        _watched[attribute.Index]?.Value = isHeld;
        if (isHeld)
            _held.Add(attribute);
        else
            _held.Remove(attribute);
    }

    /// <summary>
    /// GoRound runs at most 32 times; if the last run still asks for another, the state is logged
    /// and kept. Tell follows even if no calculated attribute changed, because the change that led
    /// here must be announced.
    /// </summary>
    private void Recalculate()
    {
        var round = 0;
        while (GoRound())
        {
            if (++round < MostRounds)
                continue;
            Log.Error($"The calculated attributes undo each other; the unit is left with {this}.");
            break;
        }
        Tell();
    }

    /// Updates all calculated attributes once. Returns whether another round is needed.
    private bool GoRound()
    {
        var again = false;
        // Later entries see the changes of earlier ones. Say B needs A and C needs B, listed as C,
        // B: once A is applied, round one sets only B, and round two sets C.
        foreach (var entry in _calculated)
        {
            var isHeld = entry.CanApplyAttribute(_held);
            if (isHeld == Has(entry.Attribute))
                continue;
            // Set is called directly, so the condition alone decides, whatever owners the
            // attribute has.
            Set(entry.Attribute, isHeld);
            again |= _readByCalculated.Contains(entry.Attribute);
        }
        return again;
    }

    private void Tell()
    {
        if (!_isMuted)
            OnAttributesChanged?.Invoke();
    }

    private void MakeRoomFor(UnitAttribute attribute)
    {
        if (attribute.Index < _isHeld.Length)
            return;
        // An index that gets here is at least 128, so twice the index leaves room for it: 200
        // gives a length of 400.
        Array.Resize(ref _isHeld, attribute.Index * 2);
        Array.Resize(ref _watched, attribute.Index * 2);
    }
}
