namespace Korrin.Units.CoreUnit.Combat;

/// Falls to the ground and gets up.
public sealed class GravityLandReactionData : UnitReactionData;
