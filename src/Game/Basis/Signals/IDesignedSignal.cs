namespace Korrin.Infrastructure;

/// A signal that designers may fire from a cutscene.
public interface IDesignedSignal;
