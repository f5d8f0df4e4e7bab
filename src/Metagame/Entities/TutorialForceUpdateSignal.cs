namespace Korrin.Common.Metagame.Entities;

/// An event that lessons may wait for has happened for the first time: they check their conditions again.
public sealed record TutorialForceUpdateSignal;
