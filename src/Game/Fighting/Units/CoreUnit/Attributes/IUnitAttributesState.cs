namespace Korrin.Units.CoreUnit;

/// What holds for a unit now. Attributes are held or not, however often they are applied.
public interface IUnitAttributesState
{
    /// Attributes have changed: once for each call that changed anything.
    event AttributesChanged? OnAttributesChanged;

    /// All that the unit holds now, in the order in which it came.
    IReadOnlyList<UnitAttribute> Attributes { get; }
    bool HasAny(IReadOnlyList<UnitAttribute> attributes);
    bool Has(UnitAttribute attribute);
    void TryApply(UnitAttribute attribute);
    void TryApply(IReadOnlyList<UnitAttribute> attributes);
    void TryRemove(UnitAttribute attribute);
    void TryRemove(IReadOnlyList<UnitAttribute> attributes);

    /// Takes all attributes away. Only the listeners of single attributes are told.
    void Reset();

    /// Tells nobody anything until the next reset.
    void MuteEvents();

    /// Tells at once whether the attribute holds, then every change.
    IDisposable Subscribe(UnitAttribute attribute, Action<bool> action);
    void SubscribeToAnyChange(IReadOnlyList<UnitAttribute> attributes, Action<bool> action, ICollection<IDisposable> disposables);
}
