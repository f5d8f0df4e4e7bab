namespace Korrin.Session;

/// What a text looks like depends on what it says and about whom.
public readonly record struct MessageViewCondition(CombatMessageType CombatMessageType, UnitTeam UnitReceiver);
