namespace Korrin.Units.CoreUnit;

/// The component that makes an object a unit.
public sealed class Unit : AbstractUnit;
