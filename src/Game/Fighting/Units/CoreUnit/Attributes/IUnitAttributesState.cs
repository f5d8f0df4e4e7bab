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
    void TryRemove(UnitAttribute attribute);
    void TryRemove(IReadOnlyList<UnitAttribute> attributes);

    /// Removes all attributes. Only the subscribers of single attributes are called.
    void Reset();

    /// Raises no events until the next reset.
    void MuteEvents();

    /// Calls the action at once with the present value, then at every change.
    IDisposable Subscribe(UnitAttribute attribute, Action<bool> action);
    void SubscribeToAnyChange(IReadOnlyList<UnitAttribute> attributes, Action<bool> action, ICollection<IDisposable> disposables);
}
