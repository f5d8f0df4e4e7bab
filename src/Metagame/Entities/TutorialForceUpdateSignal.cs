namespace Korrin.Common.Metagame.Entities;

/// Something new was learnt: lessons look again whether it is their turn.
public sealed record TutorialForceUpdateSignal;
