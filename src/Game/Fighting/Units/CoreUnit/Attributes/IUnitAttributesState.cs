namespace Korrin.Units.CoreUnit;

/// The present attributes of a unit. Attributes are not counted: applying one twice has no further effect.
public interface IUnitAttributesState
{
    /// Raised once for each call that changed any attribute.
    event AttributesChanged? OnAttributesChanged;

    /// All present attributes, in the order in which they were applied.
    IReadOnlyList<UnitAttribute> Attributes { get; }
    bool HasAny(IReadOnlyList<UnitAttribute> attributes);
    bool Has(UnitAttribute attribute);
    void TryApply(UnitAttribute attribute);
    void TryApply(IReadOnlyList<UnitAttribute> attributes);

    /// Removes an attribute, unless somebody holds it.
    void TryRemove(UnitAttribute attribute);
    void TryRemove(IReadOnlyList<UnitAttribute> attributes);

    /// Takes attributes away even if somebody holds them, such as the armour that a boss has by nature.
    void Strip(IReadOnlyList<UnitAttribute> attributes);

    /// Applies attributes in the name of an owner, who releases them again. Use it for everything that lasts for a time. They outlast a
    /// reset, such as the revival of a unit.
    void Hold(object owner, UnitAttribute attribute);
    void Hold(object owner, IReadOnlyList<UnitAttribute> attributes);

    /// Takes back all attributes of this owner. Those remain that somebody else has applied, too.
    void Release(object owner);

    /// Removes all attributes but those of owners. Only the subscribers of single attributes are called.
    void Reset();

    /// Raises no events until the next reset.
    void MuteEvents();

    /// Calls the action at once with the present value, then at every change.
    IDisposable Subscribe(UnitAttribute attribute, Action<bool> action);
    void SubscribeToAnyChange(IReadOnlyList<UnitAttribute> attributes, Action<bool> action, ICollection<IDisposable> disposables);
}
