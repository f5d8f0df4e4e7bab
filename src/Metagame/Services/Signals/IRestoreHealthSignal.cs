namespace Korrin.Common.Metagame.Services;

/// Marks signals after which the heroes of the squad are healed.
public interface IRestoreHealthSignal;
