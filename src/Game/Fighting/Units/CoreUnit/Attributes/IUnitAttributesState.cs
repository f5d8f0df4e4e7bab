namespace Korrin.Units.CoreUnit;

/// What holds for a unit now. Attributes are held or not, however often they are applied.
public interface IUnitAttributesState
{
    /// Once for each call that changed anything.
    event AttributesChanged? OnAttributesChanged;

    /// Always the current ones, in the order in which they came.
    IReadOnlyList<UnitAttribute> Attributes { get; }
    bool HasAny(IReadOnlyList<UnitAttribute> attributes);
    bool Has(UnitAttribute attribute);
    void TryApply(UnitAttribute attribute);
    void TryApply(IReadOnlyList<UnitAttribute> attributes);
    void TryRemove(UnitAttribute attribute);
    void TryRemove(IReadOnlyList<UnitAttribute> attributes);

    /// Only the listeners of single attributes are told.
    void Reset();

    /// Until the next reset.
    void MuteEvents();

    /// Told at once whether it holds, then every change.
    IDisposable Subscribe(UnitAttribute attribute, Action<bool> action);
    void SubscribeToAnyChange(IReadOnlyList<UnitAttribute> attributes, Action<bool> action, ICollection<IDisposable> disposables);
}
