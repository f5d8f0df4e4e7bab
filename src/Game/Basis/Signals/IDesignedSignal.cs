namespace Korrin.Infrastructure;

/// Designers may let a cutscene tell these.
public interface IDesignedSignal;
