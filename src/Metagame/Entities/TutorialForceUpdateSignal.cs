namespace Korrin.Common.Metagame.Entities;

/// The player has learnt something: lessons check their conditions again.
public sealed record TutorialForceUpdateSignal;
