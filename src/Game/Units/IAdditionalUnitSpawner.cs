namespace Korrin.Units;

/// Brings more units where one is.
public interface IAdditionalUnitSpawner;
