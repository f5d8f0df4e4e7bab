namespace Korrin.Units.CoreUnit;

/// A part of a unit that has its own property in IUnit.
public abstract class UnitSceneComponent : UnitComponent;
