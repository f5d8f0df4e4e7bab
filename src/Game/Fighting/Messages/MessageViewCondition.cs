namespace Korrin.Session;

/// The look of a text depends on its type and on the team of the unit.
public readonly record struct MessageViewCondition(CombatMessageType CombatMessageType, UnitTeam UnitReceiver);
