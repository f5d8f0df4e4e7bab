namespace Korrin.Common.Metagame.Services;

/// The heroes of the squad are healed after these.
public interface IRestoreHealthSignal;
