namespace Korrin.Units.CoreUnit;

/// A part that the unit shows to everybody by a name of its own.
public abstract class UnitSceneComponent : UnitComponent;
