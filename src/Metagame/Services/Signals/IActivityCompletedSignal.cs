namespace Korrin.Common.Metagame.Services;

/// The player has finished something in the open city.
public interface IActivityCompletedSignal;
